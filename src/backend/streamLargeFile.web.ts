import type { FileForm } from './streamLargeFile';

/** A browser's `fetch` streams files by itself. */
export const streamLargeFile = async (_form: FileForm, _signal: AbortSignal): Promise<boolean> => false;
