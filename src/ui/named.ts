export interface Named {
  accessibilityLabel?: string;
  testID?: string;
}

/**
 * The props of a view with a label. One that begins with a small letter ("nav-back-button") or ends with a uuid is a
 * name for tests and analytics, and is not read out: the screen reader says `words`, or else what the view shows.
 */
export const named = (label: string | undefined, words?: string): Named =>
  label !== undefined && /^[a-z]|-[\da-f]{12}$/.test(label)
    ? { testID: label, accessibilityLabel: words }
    : { accessibilityLabel: label ?? words };
