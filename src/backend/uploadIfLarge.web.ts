import type { FileForm } from './uploadIfLarge';

/** A browser's `fetch` streams files by itself. */
export const uploadIfLarge = async (_form: FileForm, _signal: AbortSignal): Promise<boolean> => false;
