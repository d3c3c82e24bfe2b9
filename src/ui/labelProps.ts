export interface LabelProps {
  accessibilityLabel?: string;
  testID?: string;
}

/**
 * The props of a view with a label. One that begins with a small letter ("nav-back-button") or ends with a uuid is a
 * name for tests and analytics, and is not read out: the screen reader says `words`, or else what the view shows.
 */
export const labelProps = (label: string | undefined, spokenLabel?: string): LabelProps =>
  label !== undefined && /^[a-z]|-[\da-f]{12}$/.test(label)
    ? { testID: label, accessibilityLabel: spokenLabel }
    : { accessibilityLabel: label ?? spokenLabel };
