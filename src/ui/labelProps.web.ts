import type { LabelProps } from './labelProps';

/**
 * Browsers are used for development and tests, which find controls by their label. So the label is always
 * set, and `_spokenLabel` is ignored.
 */
export const labelProps = (label: string | undefined, _spokenLabel?: string): LabelProps => ({
  accessibilityLabel: label,
});
