// npm run journeys [-- FILES]: plays e2e/*.journey.ts in Chromium; e2e/README.md tells more.
import { spawnSync } from 'node:child_process';
import { existsSync, readdirSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { ensureInstalled, fail, root } from './tools.mjs';

function findBrowser() {
  const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
  const folders = (process.env.PATH ?? '').split(delimiter);
  const places = names.flatMap(name => folders.map(folder => join(folder, name)));
  return process.env.CHROMIUM_PATH || places.find(existsSync);
}

function installBrowser() {
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) return;
  console.log('Installing chromium ...');
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  const options = { stdio: ['ignore', 'ignore', 'inherit'], env };
  spawnSync('apt-get', ['update', '-qq'], options);
  spawnSync('apt-get', ['install', '-y', '-qq', '--no-install-recommends', 'chromium'], options);
}

ensureInstalled();
if (!findBrowser()) installBrowser();
const browser = findBrowser();
if (!browser) fail('The journeys need Chromium or Chrome on PATH, or its file in CHROMIUM_PATH.');

const args = process.argv.slice(2);
const isBuilt = args.includes('--built') || process.env.APP_URL;
if (!isBuilt && spawnSync('npm', ['run', 'build:web'], { cwd: root, stdio: 'inherit' }).status !== 0) {
  process.exit(1);
}

const named = args.filter(arg => arg !== '--built');
const all = readdirSync(join(root, 'e2e')).filter(name => name.endsWith('.journey.ts'));
const { status } = spawnSync(
  process.execPath,
  [
    ...['--enable-source-maps', '--import', 'tsx', '--test', '--test-reporter=spec', '--test-concurrency=4'],
    ...(named.length ? named : all.map(name => join('e2e', name))),
  ],
  { cwd: root, stdio: 'inherit', env: { ...process.env, CHROMIUM_PATH: browser } },
);
process.exitCode = status ?? 1;
