export interface FileToSend {
  uri: string;
  name: string;
  type: string;
}

/** A file as the value of a form's field. The phone reads it itself when the form goes out. */
export const formFile = async (file: FileToSend): Promise<Blob> => file as unknown as Blob;

/** What the file says of itself, where its name says nothing. */
export const ownMediaType = async (_uri: string): Promise<string | undefined> => undefined;
