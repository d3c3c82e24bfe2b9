import { File } from 'expo-file-system';

export interface FileToSend {
  uri: string;
  name: string;
  type: string;
}

/**
 * A file as the value of a field in a `FormData`. Phones use Expo's `fetch`, which reads the file by calling
 * `bytes()`. It does not accept React Native's usual `{ uri, name, type }`.
 */
export const formFile = async ({ uri, name, type }: FileToSend): Promise<Blob> =>
  ({ name, type, size: new File(uri).size, bytes: () => new File(uri).bytes() }) as unknown as Blob;
