import { randomBytes } from 'node:crypto';
import { createReadStream, existsSync, mkdirSync, statSync, writeFileSync } from 'node:fs';
import { rename, writeFile } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { join } from 'node:path';
import { pipeline } from 'node:stream';
import { readBody } from './http';
import { notFound, Refusal } from './refusal';
import { settings } from './settings';
import { type Account, database, db, type Upload } from './store';

const megabyte = 1024 * 1024;
const folder = join(settings.dataDir, 'files');

/**
 * The media types that may be uploaded, with the file extension for each. A browser does not run scripts in
 * files of these types.
 */
const endings: Record<string, string> = {
  'image/jpeg': 'jpg',
  'image/png': 'png',
  'image/webp': 'webp',
  'image/gif': 'gif',
  'application/pdf': 'pdf',
  'audio/mpeg': 'mp3',
  'video/mp4': 'mp4',
  'video/quicktime': 'mov',
  'video/webm': 'webm',
  unknown: 'bin',
};
const limitFor = (mediaType: string) => (mediaType.startsWith('video/') ? 200 : 30) * megabyte;

let uploadCount = 0;

/**
 * Creates an address for a new file, and describes the request that uploads the file to it. Every third
 * address has a query string, as signed addresses have, so that the app is tested with both forms.
 */
export function prepareUpload(
  account: Account,
  mediaType: string,
  size: number | null | undefined,
  base: string,
) {
  if (!endings[mediaType]) throw new Refusal(415, 'Files of this kind cannot be uploaded.');
  if (size && size > limitFor(mediaType)) throw new Refusal(413, 'This file is too large.');
  const upload = addUpload(account, mediaType);
  uploadCount += 1;
  return {
    url: `${base}/files/${upload.name}${uploadCount % 3 === 0 ? `?version=${uploadCount}` : ''}`,
    method: 'POST',
    headers: JSON.stringify({ Accept: 'application/json' }),
    formData: JSON.stringify({
      signature: upload.secret,
      file: { name: upload.name, type: upload.mediaType },
    }),
    formDataFileUriPath: ['file', 'uri'],
  };
}

/** Stores a file that the backend itself has created, and returns the file's path. */
export function storeFile(account: Account, mediaType: string, bytes: Buffer): string {
  const upload = addUpload(account, mediaType);
  mkdirSync(folder, { recursive: true });
  writeFileSync(join(folder, upload.name), bytes);
  db.uploads.change(upload, { received: true });
  return `/files/${upload.name}`;
}

const addUpload = (account: Account, mediaType: string) =>
  db.uploads.add({
    account: account.uuid,
    name: `${randomBytes(18).toString('base64url')}.${endings[mediaType]}`,
    mediaType: mediaType === 'unknown' ? 'application/octet-stream' : mediaType,
    secret: randomBytes(18).toString('base64url'),
    received: false,
  });

export const uploadAt = (path: string): Upload | undefined =>
  db.uploads.where('name', /^\/files\/([^/?#]+)/.exec(path)?.[1] ?? '')[0];

const mediaTypes: Record<string, string> = {
  ...Object.fromEntries(Object.entries(endings).map(([mediaType, ending]) => [ending, mediaType])),
  jpeg: 'image/jpeg',
  svg: 'image/svg+xml',
  bin: 'application/octet-stream',
};

/** Finds the media type by the file extension. A link without a known extension is taken for a web page. */
export function mediaTypeOf(link: string) {
  if (link.startsWith('data:')) return 'text/plain';
  const ending = /\.(\w+)(?:[?#].*)?$/.exec(link.replace(/^https?:\/\/[^/]+/, ''))?.[1]?.toLowerCase() ?? '';
  return mediaTypes[ending] ?? 'text/html';
}

/**
 * Each file has its own address. The app uploads the file there, and later loads it from there. A second
 * upload to the same address is refused.
 */
export async function answerFile(request: IncomingMessage, response: ServerResponse, path: string) {
  if (!path.startsWith('/files/')) return false;
  const upload = uploadAt(path);
  if (!upload) throw notFound();
  if (request.method === 'POST') {
    await receive(request, upload);
    response.writeHead(204).end();
  } else {
    if (!upload.received) throw notFound();
    serveFile(request, response, join(folder, upload.name), upload.mediaType);
  }
  return true;
}

async function receive(request: IncomingMessage, upload: Upload) {
  const body = await readBody(request, limitFor(upload.mediaType));
  const form = await new Response(new Uint8Array(body), {
    headers: { 'content-type': request.headers['content-type'] ?? '' },
  })
    .formData()
    .catch(() => {
      throw new Refusal(400, 'The upload is not a form with a file.');
    });
  if (form.get('signature') !== upload.secret || db.uploads.get(upload.uuid)?.received) {
    throw new Refusal(403, 'This address does not accept this file.');
  }
  const file = form.get('file');
  if (!(file instanceof Blob) || file.size === 0) throw new Refusal(400, 'The form has no file.');
  mkdirSync(folder, { recursive: true });
  const target = join(folder, upload.name);
  await writeFile(`${target}.part`, new Uint8Array(await file.arrayBuffer()));
  await rename(`${target}.part`, target);
  database.transaction(() => db.uploads.change(upload, { received: true }));
}

/** Serves a file, or only the byte range that the request asks for: video players need ranges to seek. */
export function serveFile(
  request: IncomingMessage,
  response: ServerResponse,
  file: string,
  mediaType: string,
) {
  if (!existsSync(file)) throw notFound();
  const { size } = statSync(file);
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(request.headers.range ?? '') ?? [];
  const isPart = Boolean(from || to);
  const start = from ? Number(from) : Math.max(0, isPart ? size - Number(to) : 0);
  const end = from && to ? Math.min(Number(to), size - 1) : size - 1;
  if (start > end) {
    response.writeHead(416, { 'content-range': `bytes */${size}` }).end();
    return;
  }
  response.writeHead(isPart ? 206 : 200, {
    'content-type': mediaType,
    'content-length': end - start + 1,
    'accept-ranges': 'bytes',
    ...(isPart && { 'content-range': `bytes ${start}-${end}/${size}` }),
    'cache-control': 'private, max-age=86400',
    'x-content-type-options': 'nosniff',
    ...(mediaType === 'application/octet-stream' && { 'content-disposition': 'attachment' }),
  });
  if (request.method === 'HEAD') {
    response.end();
    return;
  }
  // `pipeline` also closes the file if the client aborts the download, as video players do on every seek.
  pipeline(createReadStream(file, { start, end }), response, error => {
    if (error && error.code !== 'ERR_STREAM_PREMATURE_CLOSE') console.error(error);
  });
}
