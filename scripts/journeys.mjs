// npm run journeys [-- FILES]: runs the end-to-end tests, or only these files. See e2e/README.md.
import { spawnSync } from 'node:child_process';
import { existsSync, readdirSync } from 'node:fs';
import { homedir } from 'node:os';
import { delimiter, join } from 'node:path';
import { ensureInstalled, fail, root } from './tools.mjs';

// Must run before playwright-core is loaded. That is why the package is imported dynamically
// below: a static import would be resolved before any line of this script runs.
ensureInstalled();
const { chromium } = await import('playwright-core');

/** Returns the path of the first installed browser that Playwright can start. */
async function findBrowser() {
  const commands = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
  const folders = (process.env.PATH ?? '').split(delimiter);
  const macFolders = ['/Applications', join(homedir(), 'Applications')];
  // The command name counts before the folder: `chromium` anywhere on PATH is tried before
  // `google-chrome`.
  const files = [
    ...commands.flatMap(name => folders.map(folder => join(folder, name))),
    ...['Google Chrome', 'Chromium'].flatMap(name =>
      macFolders.map(folder => join(folder, `${name}.app/Contents/MacOS/${name}`)),
    ),
    chromium.executablePath(),
  ];
  const candidates = [
    ...files.filter(existsSync).map(executablePath => ({ executablePath })),
    // Playwright itself knows where these two are installed on Linux.
    { channel: 'chrome' },
    { channel: 'msedge' },
  ];
  for (const candidate of candidates) {
    try {
      // A file that exists may still fail to start, so each candidate is launched once.
      // `launchServer` gives access to the process, whose `spawnfile` is the path even where only
      // a channel was given.
      const browser = await chromium.launchServer(candidate);
      await browser.close();
      return browser.process().spawnfile;
    } catch {
      // This browser is not installed or does not start, so the next one is tried.
    }
  }
}

function installFromDebian() {
  // Installing needs root. Where `getuid` does not exist, as on Windows, this returns too.
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) return;
  console.log('Installing chromium ...');
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  const options = { stdio: ['ignore', 'ignore', 'inherit'], env };
  spawnSync('apt-get', ['update', '-qq'], options);
  spawnSync('apt-get', ['install', '-y', '-qq', '--no-install-recommends', 'chromium'], options);
}

function installFromPlaywright() {
  const command = join(root, 'node_modules/playwright-core/cli.js');
  spawnSync(process.execPath, [command, 'install', 'chromium', '--no-shell'], { stdio: 'inherit' });
}

/**
 * A path in CHROMIUM_PATH is taken without a trial start; an empty value counts as unset.
 */
let browser = process.env.CHROMIUM_PATH || (await findBrowser());
// The installers' exit codes are not read: whether one worked shows in the new search.
for (const install of [installFromDebian, installFromPlaywright]) {
  if (browser) break;
  install();
  browser = await findBrowser();
}
if (!browser) fail('The journeys need Chromium or Chrome on PATH, or its file in CHROMIUM_PATH.');

const args = process.argv.slice(2);
/**
 * With `--built` or APP_URL, the web app is not built first.
 */
const isBuilt = args.includes('--built') || process.env.APP_URL;
if (!isBuilt && spawnSync('npm', ['run', 'build:web'], { cwd: root, stdio: 'inherit' }).status !== 0) {
  process.exit(1);
}

/**
 * What remains are test files; without any, every journey directly in `e2e` runs.
 */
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
// The status is null if a signal ended the tests, which counts as a failure.
process.exitCode = status ?? 1;
