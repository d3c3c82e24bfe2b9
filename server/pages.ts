import { existsSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { basename, join } from 'node:path';
import { serveFile } from './files';
import { notFound } from './refusal';

const folder = (name: string) => join(__dirname, name);

/** Public pictures: the catalogue's products and what the seeded household photographed. */
export function answerPicture(request: IncomingMessage, response: ServerResponse, path: string) {
  const [, kind, name] = /^\/(pictures|icons)\/([\w-]+\.(?:jpg|svg))$/.exec(path) ?? [];
  if (!kind || !name) return false;
  const file = join(folder(kind), basename(name));
  if (!existsSync(file)) throw notFound();
  serveFile(request, response, file, name.endsWith('.svg') ? 'image/svg+xml' : 'image/jpeg');
  return true;
}
