import type { FileForm } from './uploadIfLarge';

/** Returns false, so that `fetch` sends large files, too: in a browser it can stream them. */
export const uploadIfLarge = async (_form: FileForm, _signal: AbortSignal): Promise<boolean> => false;
