import { addCrashBreadcrumb } from '@/device/crash';
import { logger } from '@/lib/log';
import { parseJsonOrNil } from '@/lib/text';
import { runMutation } from './calls';
import { sessionNumber } from './client';
import { app } from './configure';
import { RequestFailure, refusedFile } from './failure';
import { formFile } from './formFile';
import { httpRequest } from './http';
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

/**
 * Sends a file to the backend's storage and gives its address there, or nothing when that failed. Give the
 * name and the picker's type where there are any: an address often has no ending. Rejects when the backend does not
 * take this file, so that another try is of no use.
 */
export async function upload(uri: string, name?: string | null, told?: string): Promise<string | undefined> {
  const session = sessionNumber();
  app.showLoading(true);
  try {
    const link = await send(uri, name, uploadMediaType(name, uri, told));
    // Whoever signed in meanwhile must not go on with it.
    return session === sessionNumber() ? link : undefined;
  } catch (failure) {
    log.info('[ERROR] Upload failed', failure);
    if (failure instanceof RequestFailure) {
      if (failure.status === 413) throw refusedFile(`${name ?? 'The file'} is too large.`);
      if (failure.kind === 'refused') throw failure;
    }
    return undefined;
  } finally {
    app.showLoading(false);
  }
}

/** Milliseconds. */
const PATIENCE_MS = 120_000;

/**
 * For an upload in a line, where other saves wait for it: without an answer it has failed after two minutes. Any other
 * takes as long as it takes.
 */
export async function uploadInLine(upload: Promise<string | undefined>): Promise<string> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const silence = new Promise<undefined>(resolve => {
    timer = setTimeout(() => {
      app.showLoading(false);
      resolve(undefined);
    }, PATIENCE_MS);
  });
  const link = await Promise.race([upload, silence]).finally(() => clearTimeout(timer));
  if (!link) throw new RequestFailure('unanswered', 'The file was not uploaded.');
  return link;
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
  if (!(await streamLargeFile(form))) await sendForm(form);
  return slot.url;
}

async function sendForm({ fields, fileField, file, ...request }: FileForm): Promise<void> {
  const body = new FormData();
  for (const [key, value] of Object.entries(fields)) body.append(key, value);
  // Storage services read no field behind the file.
  body.append(fileField, await formFile(file));
  await httpRequest({ ...request, body });
}
