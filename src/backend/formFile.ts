import { File } from 'expo-file-system';

export interface FileToSend {
  uri: string;
  name: string;
  type: string;
}

/**
 * A file as the value of a form's field. The phones' `fetch` is Expo's: it asks such a value for its `bytes()`,
 * and throws for React Native's `{ uri, name, type }`.
 */
export const formFile = async ({ uri, name, type }: FileToSend): Promise<Blob> =>
  ({ name, type, size: new File(uri).size, bytes: () => new File(uri).bytes() }) as unknown as Blob;
