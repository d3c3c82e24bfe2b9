/**
 * Exports undefined for browsers, the same value that `optional` returns when loading fails.
 */
export const Intercom = undefined;
