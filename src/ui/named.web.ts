import type { Named } from './named';

/** Browsers serve development and tests, which find controls by their label: it stays, and alone. */
export const named = (label: string | undefined, _words?: string): Named => ({ accessibilityLabel: label });
