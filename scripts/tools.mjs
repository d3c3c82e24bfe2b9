// Functions for all scripts. They use only Node's own modules, because they run before packages are
// installed.
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = dirname(dirname(fileURLToPath(import.meta.url)));
export const bin = name => join(root, 'node_modules', '.bin', name);

export const fail = message => {
  console.error(message);
  process.exit(1);
};
if (process.platform === 'win32') fail('On Windows, run this inside WSL.');

const readJson = file => JSON.parse(readFileSync(join(root, file), 'utf8'));
const packagesIn = file => readJson(file).packages;

/** Whether this Node is in a range like "^20.19.4 || >=24.3.0", the only form that package.json uses. */
function isNodeIn(range) {
  const { node } = process.versions;
  return range.split(' || ').some(part => {
    const first = part.replace(/^\D+/, '');
    const isSameMajor = first.split('.')[0] === node.split('.')[0];
    const isNewEnough = first.localeCompare(node, 'en', { numeric: true }) <= 0;
    return isNewEnough && (isSameMajor || part.startsWith('>='));
  });
}

/**
 * Compares package-lock.json with npm's own list of installed packages. Optional packages may be missing
 * there, because some are only for other operating systems.
 */
function isInstalled() {
  if (!existsSync(join(root, 'node_modules/.package-lock.json'))) return false;
  const installed = packagesIn('node_modules/.package-lock.json');
  return Object.entries(packagesIn('package-lock.json')).every(
    ([path, { version, optional }]) =>
      !path || (path in installed ? installed[path].version === version : optional),
  );
}

export function ensureInstalled() {
  const { engines } = readJson('package.json');
  if (!isNodeIn(engines.node)) fail(`Node ${engines.node} is needed; this is ${process.version}.`);
  if (isInstalled()) return;
  console.log('Installing the packages of package-lock.json ...');
  const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
    cwd: root,
    stdio: 'inherit',
  });
  if (status !== 0) fail('The packages could not be installed: see above.');
}

export const isFree = port =>
  new Promise(resolve => {
    const probe = createServer()
      .once('error', () => resolve(false))
      .once('listening', () => probe.close(() => resolve(true)));
    probe.listen(port);
  });

/** Waits until the address answers, and returns true; or until `isOver()` is true, and returns false. */
export async function answers(url, isOver = () => false) {
  while (!isOver()) {
    try {
      if ((await fetch(url)).ok) return true;
    } catch {
      // the server has not started yet
    }
    await new Promise(resolve => setTimeout(resolve, 200));
  }
  return false;
}

/** Starts a command, and calls `onLine` with each line of its output. */
export function start(command, args, { env = {}, onLine }) {
  const child = spawn(command, args, {
    cwd: root,
    env: { ...process.env, ...env },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  for (const stream of [child.stdout, child.stderr]) {
    let rest = '';
    stream.setEncoding('utf8').on('data', text => {
      const lines = (rest + text).split('\n');
      rest = lines.pop();
      lines.forEach(onLine);
    });
    stream.on('end', () => rest && onLine(rest));
  }
  return child;
}
