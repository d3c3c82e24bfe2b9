import { addCrashBreadcrumb } from '@/device/crash';
import { logger } from '@/lib/log';
import { parseJsonOrNil } from '@/lib/text';
import { runMutation } from './calls';
import { app } from './configure';
import { RequestFailure, refusedFile, signedOut } from './failure';
import { formFile } from './formFile';
import { httpRequest } from './http';
import { sessionNumber } from './session';
import { type FileForm, streamLargeFile } from './streamLargeFile';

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
 * By the ending of the file's name, else of its address. Names end as people like ("Invoice 12.04.2024"): where that
 * tells nothing, `told` counts, the type that a picker knows.
 */
export function uploadMediaType(
  name: string | null | undefined,
  uri: string,
  told?: string,
): string | undefined {
  const extension = extensionOf(name) ?? extensionOf(uri);
  const known = extension && mediaTypes[extension];
  if (known) return known;
  if (told && Object.values(mediaTypes).includes(told)) return told;
  return extension && 'unknown';
}

type FormFields = Record<string, unknown>;
const asFields = (json: string | null) => (parseJsonOrNil(json) ?? {}) as FormFields;

const notUploaded = (cause?: unknown) =>
  new RequestFailure('failed', 'The file was not uploaded.', { cause });

/**
 * Sends a file to the backend's storage and gives its address there. Give the name and the picker's type where there
 * are any: an address often has no ending. Another try is of no use only where the failure is of the kind `refused`.
 */
export async function upload(uri: string, name?: string | null, told?: string): Promise<string> {
  const session = sessionNumber();
  app.showLoading(true);
  try {
    const link = await send(uri, name, uploadMediaType(name, uri, told));
    // Whoever signed in meanwhile must not go on with it.
    if (session !== sessionNumber()) throw signedOut();
    return link;
  } catch (failure) {
    log.info('[ERROR] Upload failed', failure);
    if (failure instanceof RequestFailure) {
      if (failure.status === 413) throw refusedFile(`${name ?? 'The file'} is too large.`);
      if (failure.kind === 'refused') throw failure;
    }
    throw notUploaded(failure);
  } finally {
    app.showLoading(false);
  }
}

const PATIENCE_MS = 120_000;
/** Bytes a second. Ten photos that are sent at once share a slow line. */
const SLOWEST = 5000;

/** For an upload in a line, where other saves wait for it: it gets two minutes, whatever its size. */
export async function uploadInLine(upload: Promise<string>): Promise<string> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const silence = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      app.showLoading(false);
      reject(notUploaded());
    }, PATIENCE_MS);
  });
  return Promise.race([upload, silence]).finally(() => clearTimeout(timer));
}

async function send(
  uri: string,
  name: string | null | undefined,
  mediaType: string | undefined,
): Promise<string> {
  if (!mediaType) log.error('S3 upload for unknown media type:', uri);
  addCrashBreadcrumb({ message: 'Uploading File', data: { uri, 'media-type': mediaType } });

  // Without a media type the request is refused before it goes out.
  const { generateFormDataUpload: slot } = await runMutation('mutation/generate-form-data-upload', {
    mediaType: mediaType as string,
  });
  if (!slot) throw new Error('No address to upload to.');

  const [field = 'file', ...rest] = slot.formDataFileUriPath;
  const { [field]: fileField, ...fields } = asFields(slot.formData);
  const file = {
    name: name ?? uri.split('/').pop() ?? 'file',
    type: mediaType as string,
    uri,
    ...(typeof fileField === 'object' ? (fileField as object) : undefined),
    ...(rest[0] && { [rest[0]]: uri }),
  };
  const form: FileForm = {
    url: slot.url,
    method: slot.method,
    headers: asFields(slot.headers) as Record<string, string>,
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
  const waiting = new AbortController();
  const timer = setTimeout(() => waiting.abort(), PATIENCE_MS + (content.size / SLOWEST) * 1000);
  try {
    if (!(await streamLargeFile(form, waiting.signal))) await sendForm(form, content, waiting.signal);
  } finally {
    clearTimeout(timer);
  }
  return slot.url;
}

async function sendForm(
  { fields, fileField, file: _, ...request }: FileForm,
  content: Blob,
  signal: AbortSignal,
): Promise<void> {
  const body = new FormData();
  for (const [key, value] of Object.entries(fields)) body.append(key, value);
  // Storage services read no field behind the file.
  body.append(fileField, content);
  await httpRequest({ ...request, body, signal });
}
