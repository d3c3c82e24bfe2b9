import { File, type UploadOptions, UploadType } from 'expo-file-system';
import { RequestFailure } from './failure';
import type { FileToSend } from './formFile';

/** A form with one file, and where it goes. */
export interface FileForm {
  url: string;
  method: string;
  headers: Record<string, string>;
  fields: Record<string, string>;
  fileField: string;
  file: FileToSend;
}

/** Bytes. `fetch` holds a file in memory several times over, which a long video does not survive. */
const LARGE = 20 * 1024 * 1024;

/** Sends the form, its fields first, straight from the disk. False when the file is small, and was not sent. */
export async function uploadIfLarge(form: FileForm, signal: AbortSignal): Promise<boolean> {
  const file = new File(form.file.uri);
  if (file.size < LARGE) return false;
  const { status, body } = await file.upload(form.url, {
    uploadType: UploadType.MULTIPART,
    httpMethod: form.method.toUpperCase() as UploadOptions['httpMethod'],
    headers: form.headers,
    parameters: form.fields,
    fieldName: form.fileField,
    mimeType: form.file.type,
    signal,
  });
  if (status < 200 || status > 299)
    throw new RequestFailure('failed', `The storage answered ${status}: ${body}`, { status });
  return true;
}
