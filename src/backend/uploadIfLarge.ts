import { File, type UploadOptions, UploadType } from 'expo-file-system';
import { RequestFailure } from './failure';
import type { FileToSend } from './formFile';

/** A form with one file, and where to send it. */
export interface FileForm {
  url: string;
  method: string;
  headers: Record<string, string>;
  fields: Record<string, string>;
  fileField: string;
  file: FileToSend;
}

/** In bytes. `fetch` keeps several copies of a file in memory, so a long video would crash the app. */
const LARGE = 20 * 1024 * 1024;

/**
 * Sends the form if its file is large. Unlike `fetch`, this reads the file straight from the disk. If the
 * file is small, sends nothing and returns false.
 */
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
