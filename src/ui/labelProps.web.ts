import type { LabelProps } from './labelProps';

/** Browsers serve development and tests, which find controls by their label: it stays, and alone. */
export const labelProps = (label: string | undefined, _spokenLabel?: string): LabelProps => ({
  accessibilityLabel: label,
});
