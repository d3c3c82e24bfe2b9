import type { IncomingMessage, ServerResponse } from 'node:http';
import { Refusal } from './refusal';
import { clientVersions } from './switches';

const appHeaders = [
  'client-name',
  'client-app',
  'version-id',
  'device-id',
  'request-id',
  'platform-name',
  'platform-version',
  'session-id',
  'user-email',
].map(name => `x-abodely-${name}`);

/**
 * Lets web pages of other origins call this backend. The app in a browser needs this, because it is served
 * from another port. It is safe, because each user's data requires a token, which foreign pages do not have.
 */
export function allowOtherOrigins(response: ServerResponse) {
  response.setHeader('access-control-allow-origin', '*');
  response.setHeader('access-control-allow-methods', 'GET, HEAD, POST, PUT, OPTIONS');
  response.setHeader(
    'access-control-allow-headers',
    ['accept', 'authorization', 'content-type', 'cache-control', ...appHeaders].join(', '),
  );
  response.setHeader('access-control-expose-headers', Object.keys(clientVersions).join(', '));
  response.setHeader('access-control-max-age', '600');
  for (const [name, version] of Object.entries(clientVersions)) response.setHeader(name, version);
}

/**
 * Whether a request comes from this machine, but not from a foreign web page in its browser. Checking the
 * origin is not enough: the owner of evil.example can let this name point to this machine. The browser then
 * takes the backend for a part of evil.example, but the `Host` header still names evil.example.
 */
export function isFromThisMachine({ socket, headers: { host = '', origin } }: IncomingMessage) {
  return (
    /^(::1$|(::ffff:)?127\.)/.test(socket.remoteAddress ?? '') &&
    /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(host) &&
    (origin === undefined || origin === `http://${host}`)
  );
}

export async function readBody(request: IncomingMessage, limit: number): Promise<Buffer> {
  if (Number(request.headers['content-length'] ?? 0) > limit) throw tooLarge();
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request as AsyncIterable<Buffer>) {
    size += part.length;
    if (size > limit) throw tooLarge();
    parts.push(part);
  }
  return Buffer.concat(parts);
}

const tooLarge = () => new Refusal(413, 'This file is too large.');

export async function readJson(request: IncomingMessage): Promise<Record<string, unknown>> {
  const text = (await readBody(request, 100_000)).toString('utf8');
  try {
    const value = JSON.parse(text || '{}');
    if (value && typeof value === 'object' && !Array.isArray(value)) return value;
  } catch {
    // Invalid JSON gets the refusal below, just as JSON that is not an object does.
  }
  throw new Refusal(400, 'The request is not a JSON object.');
}

export function answerJson(response: ServerResponse, value: unknown, status = 200) {
  response.writeHead(status, { 'content-type': 'application/json; charset=utf-8' });
  response.end(JSON.stringify(value));
}

export function answerPage(response: ServerResponse, titleText: string, html: string, status = 200) {
  const title = titleText.replace(/[&<>]/g, letter => `&#${letter.charCodeAt(0)};`);
  response.writeHead(status, { 'content-type': 'text/html; charset=utf-8' });
  response.end(`<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${title}</title><style>
body { font: 17px/1.5 system-ui, sans-serif; color: #20262d; max-width: 34em; margin: 12vh auto; padding: 0 24px }
input, button { font: inherit; padding: 10px 14px; border-radius: 6px; border: 1px solid #ccc }
button { background: #20262d; color: #fff }
</style><h1>${title}</h1>${html}`);
}

export const bearerToken = (request: { headers: { authorization?: string } }) =>
  /^Bearer (\S+)$/i.exec(request.headers.authorization ?? '')?.[1];
