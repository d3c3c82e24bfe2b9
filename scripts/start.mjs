// npm start: runs the local backend and serves the app, until Ctrl-C.
import { watch } from 'node:fs';
import { networkInterfaces } from 'node:os';
import { join } from 'node:path';
import { stripVTControlCharacters } from 'node:util';
import { answers, bin, ensureInstalled, fail, isFree, root, start } from './tools.mjs';

const backendPort = Number(process.env.BACKEND_PORT || 4000);
const webPort = Number(process.env.WEB_PORT || 8081);
const environment = process.env.APP_ENVIRONMENT || 'abodely-production';
const password = process.env.SEED_PASSWORD || 'open-sesame';

async function freeFrom(port, other) {
  return port !== other && (await isFree(port)) ? port : freeFrom(port + 1, other);
}
const freeBackendPort = await freeFrom(backendPort);
const freeWebPort = await freeFrom(webPort, freeBackendPort);
if (freeBackendPort !== backendPort || freeWebPort !== webPort) {
  const taken = freeBackendPort === backendPort ? webPort : backendPort;
  const settings = `BACKEND_PORT=${freeBackendPort} WEB_PORT=${freeWebPort}`;
  fail(`Port ${taken} is taken. Choose another one: ${settings} npm start`);
}
ensureInstalled();

const children = new Set();
let stopping = false;
function stop(code) {
  if (stopping) return;
  stopping = true;
  for (const child of children) child.kill('SIGTERM');
  process.exitCode = code;
}
process.on('SIGINT', () => stop(0));
process.on('SIGTERM', () => stop(0));

function run(name, args, env, onEnd = stop) {
  let shown = '';
  let isHidden = false;
  const child = start(bin(args[0]), args.slice(1), {
    env,
    onLine: line => {
      const text = stripVTControlCharacters(line);
      // Hides what the app logs in a browser, because the browser's own console shows it, too. Warnings
      // arrive as "LOG WARN" and are not hidden.
      if (/^(Web|iOS|Android) |^ [A-Z]+ /.test(text))
        isHidden = !process.env.LOG_LEVEL && /^Web +(INFO|LOG(?! +WARN)) /.test(text);
      if (isHidden) {
        // Only the first line of a log entry has a prefix, but all lines of the entry arrive together. So all
        // lines are hidden until `setImmediate` runs, which is after the entry's last line.
        setImmediate(() => {
          isHidden = false;
        });
        return;
      }
      // Metro prints its progress again and again, for terminals that overwrite the line. Here a line is
      // printed only if it differs from the one before.
      if (line.trim() && line !== shown) console.log(`${name} | ${line}`);
      shown = line;
    },
  });
  child.on('exit', code => {
    children.delete(child);
    // There is no message if this script has ended the process itself.
    if (!stopping && !child.killed) console.error(`The ${name} ended: see above.`);
    onEnd(code || 1);
  });
  children.add(child);
  return child;
}

const backend = `http://localhost:${backendPort}`;
const web = `http://localhost:${webPort}`;
let backendProcess;
function runBackend() {
  const env = {
    PORT: backendPort,
    EDITION: environment.startsWith('rendo') ? 'rendo' : 'abodely',
    SEED_PASSWORD: password,
    TEST_SWITCHES: process.env.TEST_SWITCHES ?? '1',
  };
  backendProcess = run('backend', ['tsx', 'server/index.ts'], env, code => {
    if (stopping) return;
    if (backendProcess.killed) runBackend();
    else if (!hasChanged) stop(code);
    else console.error('The backend starts again when its code changes.');
  });
}
let hasChanged = false;
let change;
runBackend();
watch(join(root, 'server'), { recursive: true, persistent: false }, (_, file) => {
  if (!/^(?!data\b).*\.(ts|graphql)$/.test(file ?? '')) return;
  // Waits a moment, because an editor may save a file in several steps.
  clearTimeout(change);
  change = setTimeout(() => {
    hasChanged = true;
    if (children.has(backendProcess)) backendProcess.kill('SIGTERM');
    else if (!stopping) runBackend();
  }, 300);
});
run('app', ['expo', 'start', '--port', webPort], {
  API_URL: process.env.API_URL || backend,
  APP_ENVIRONMENT: environment,
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_DEPENDENCY_VALIDATION: '1',
});

const phoneAddress = Object.values(networkInterfaces())
  .flat()
  .find(({ family, internal }) => family === 'IPv4' && !internal)?.address;

if (await answers(`${web}/status`, () => stopping)) {
  console.log(`
  The app (${environment}):  ${web}
  Sign in with:  owner@example.test  ${password}
  On a phone in the same network:  open exp://${phoneAddress ?? 'ADDRESS-OF-THIS-MACHINE'}:${webPort} in Expo Go
  The local backend:  ${backend}
  Ctrl-C ends both.
`);
}
