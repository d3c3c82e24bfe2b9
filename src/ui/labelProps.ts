export interface LabelProps {
  accessibilityLabel?: string;
  testID?: string;
}

/**
 * Returns the props for a view's label. A label that starts with a small letter ("nav-back-button") or ends
 * with a uuid is only a name for tests. The screen reader then reads `spokenLabel`, or else the content of
 * the view.
 */
export const labelProps = (label: string | undefined, spokenLabel?: string): LabelProps =>
  label !== undefined && /^[a-z]|-[\da-f]{12}$/.test(label)
    ? { testID: label, accessibilityLabel: spokenLabel }
    : { accessibilityLabel: label ?? spokenLabel };
