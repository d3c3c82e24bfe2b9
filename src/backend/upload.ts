import { addCrashBreadcrumb } from '@/device/crash';
import { logger } from '@/lib/log';
import { parseJsonOrNull } from '@/lib/text';
import { runMutation } from './calls';
import { backendCallbacks } from './configure';
import { RequestFailure, refusedFile } from './failure';
import { formFile } from './formFile';
import { httpRequest } from './http';
import { ifStillSignedIn } from './session';
import { type FileForm, uploadIfLarge } from './uploadIfLarge';

const log = logger('abodely-mobile.redesign.net.s3');

const mediaTypes: Record<string, string> = {
  png: 'image/png',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  heic: 'image/jpeg',
  heif: 'image/jpeg',
  dng: 'image/jpeg',
  mp4: 'video/mp4',
  m4v: 'video/mp4',
  mov: 'video/quicktime',
  webm: 'video/webm',
  pdf: 'application/pdf',
};

const extensionOf = (name: string | null | undefined) => /\.([^./]+)$/.exec(name ?? '')?.[1]?.toLowerCase();

/**
 * The media type of a file, according to the extension of its name or address. If the extension is unknown,
 * as in "Invoice 12.04.2024", the picker's media type is used.
 */
export function uploadMediaType(
  name: string | null | undefined,
  uri: string,
  pickerMediaType?: string,
): string | undefined {
  const extension = extensionOf(name) ?? extensionOf(uri);
  const known = extension && mediaTypes[extension];
  if (known) return known;
  if (pickerMediaType && Object.values(mediaTypes).includes(pickerMediaType)) return pickerMediaType;
  return extension && 'unknown';
}

type FormFields = Record<string, unknown>;
const asFields = (json: string | null) => (parseJsonOrNull(json) ?? {}) as FormFields;

const notUploaded = (cause?: unknown) =>
  new RequestFailure('failed', 'The file was not uploaded.', { cause });

/**
 * Uploads a file to the backend's storage, and resolves to its address there. Pass the name and the
 * picker's media type if they are known, since `uri` often has no extension. After a failure of the
 * kind `refused` a retry is useless.
 */
export const upload = (uri: string, name?: string | null, pickerMediaType?: string): Promise<string> =>
  ifStillSignedIn(uploadNow(uri, name, pickerMediaType));

async function uploadNow(
  uri: string,
  name: string | null | undefined,
  pickerMediaType: string | undefined,
): Promise<string> {
  backendCallbacks.showLoading(true);
  try {
    return await send(uri, name, uploadMediaType(name, uri, pickerMediaType));
  } catch (failure) {
    log.info('[ERROR] Upload failed', failure);
    if (failure instanceof RequestFailure) {
      if (failure.status === 413) throw refusedFile(`${name ?? 'The file'} is too large.`);
      if (failure.kind === 'refused') throw failure;
    }
    throw notUploaded(failure);
  } finally {
    backendCallbacks.showLoading(false);
  }
}

const UPLOAD_TIMEOUT_MS = 120_000;
/**
 * Every upload may take two minutes, plus a second for each 5000 bytes. This is enough for ten photos that
 * are sent at once over a slow connection.
 */
const MIN_BYTES_PER_SECOND = 5000;

/**
 * Rejects if the upload takes more than two minutes, even if the file is large. Use this for an upload that
 * is part of a save, because later saves in the same queue wait for it.
 */
export async function withUploadTimeout(upload: Promise<string>): Promise<string> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeout = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      backendCallbacks.showLoading(false);
      reject(notUploaded());
    }, UPLOAD_TIMEOUT_MS);
  });
  return Promise.race([upload, timeout]).finally(() => clearTimeout(timer));
}

async function send(
  uri: string,
  name: string | null | undefined,
  mediaType: string | undefined,
): Promise<string> {
  if (!mediaType) log.error('S3 upload for unknown media type:', uri);
  addCrashBreadcrumb({ message: 'Uploading File', data: { uri, 'media-type': mediaType } });

  // Without a media type, `runMutation` rejects before it sends anything.
  const { generateFormDataUpload: target } = await runMutation('mutation/generate-form-data-upload', {
    mediaType: mediaType as string,
  });
  if (!target) throw new Error('No address to upload to.');

  const [field = 'file', ...rest] = target.formDataFileUriPath;
  const { [field]: fileField, ...fields } = asFields(target.formData);
  const file = {
    name: name ?? uri.split('/').pop() ?? 'file',
    type: mediaType as string,
    uri,
    ...(typeof fileField === 'object' ? (fileField as object) : undefined),
    ...(rest[0] && { [rest[0]]: uri }),
  };
  const form: FileForm = {
    url: target.url,
    method: target.method,
    headers: asFields(target.headers) as Record<string, string>,
    fields: Object.fromEntries(
      Object.entries(fields).map(([key, value]) => [
        key,
        typeof value === 'string' ? value : JSON.stringify(value),
      ]),
    ),
    fileField: field,
    file,
  };
  const content = await formFile(file);
  const controller = new AbortController();
  const timer = setTimeout(
    () => controller.abort(),
    UPLOAD_TIMEOUT_MS + (content.size / MIN_BYTES_PER_SECOND) * 1000,
  );
  try {
    if (!(await uploadIfLarge(form, controller.signal))) await sendForm(form, content, controller.signal);
  } finally {
    clearTimeout(timer);
  }
  return target.url;
}

async function sendForm(
  { fields, fileField, file: _, ...request }: FileForm,
  content: Blob,
  signal: AbortSignal,
): Promise<void> {
  const body = new FormData();
  for (const [key, value] of Object.entries(fields)) body.append(key, value);
  // The file must be the last field: storage services ignore all fields after it.
  body.append(fileField, content);
  await httpRequest({ ...request, body, signal });
}
