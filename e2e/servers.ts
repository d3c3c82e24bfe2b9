import { spawn } from 'node:child_process';
import { existsSync } from 'node:fs';
import { mkdtemp, readFile, rm } from 'node:fs/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { extname, join } from 'node:path';
import { decodeUri } from '../src/lib/uri';

const root = join(__dirname, '..');
export type Edition = 'abodely' | 'rendo';

export interface Running {
  url: string;
  stop: () => Promise<void>;
}

/** Starts a backend with fresh data and test switches, on a free port. */
export async function startBackend(edition: Edition): Promise<Running> {
  const dataDir = await mkdtemp(join(tmpdir(), 'journey-'));
  const child = spawn(process.execPath, ['--import', 'tsx', 'server/index.ts'], {
    cwd: root,
    env: { ...process.env, PORT: '0', EDITION: edition, DATA_DIR: dataDir, TEST_SWITCHES: '1' },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  const ended = new Promise<void>(resolve => child.once('exit', () => resolve()));
  const stop = async () => {
    child.kill('SIGTERM');
    await ended;
    await rm(dataDir, { recursive: true, force: true });
  };

  let output = '';
  const url = await new Promise<string | undefined>(resolve => {
    const read = (text: Buffer) => {
      output += text;
      const [, address] = /listens on (http:\/\/localhost:\d+)\n/.exec(output) ?? [];
      if (address) resolve(address);
    };
    child.stdout.on('data', read);
    child.stderr.on('data', read);
    ended.then(() => resolve(undefined));
  });
  if (url) return { url, stop };
  await stop();
  throw new Error(`The backend did not start:\n${output}`);
}

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.ico': 'image/x-icon',
};

/** The folder that contains the web build of an edition, after `npm run build:web`. */
export const buildFolder = (edition: Edition) => join(root, 'dist', `web-${edition}`);

/** Serves a web build of the app. The addresses of all screens return the same page, `index.html`. */
export async function serveApp(folder: string): Promise<Running> {
  const server = createServer(async (request, response) => {
    const path = decodeUri(new URL(request.url ?? '/', 'http://localhost').pathname);
    const type = types[extname(path)];
    const file = join(folder, type ? path : 'index.html');
    if (!existsSync(file)) return response.writeHead(404).end();
    // The names of scripts, fonts and pictures contain a hash of their content, so browsers may keep them.
    const keeping = type ? 'max-age=31536000, immutable' : 'no-cache';
    response
      .writeHead(200, { 'content-type': type ?? types['.html'], 'cache-control': keeping })
      .end(await readFile(file));
  });
  await new Promise<void>(resolve => server.listen(0, resolve));
  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    stop: async () => {
      server.closeAllConnections();
      await new Promise(resolve => server.close(resolve));
    },
  };
}
