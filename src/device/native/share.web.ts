/**
 * Keeps the export name of `share.ts`, so the same import resolves in browsers, to undefined.
 */
export const NativeShare = undefined;
