import type { FileToSend } from './formFile';

const read = async (uri: string): Promise<Blob> => (await fetch(uri)).blob();

/** In a browser the form must contain the file itself, not its address. */
export const formFile = async ({ uri, name, type }: FileToSend): Promise<Blob> =>
  new File([await read(uri)], name, { type });
