// npm start: the local backend and the app in the browser, until Ctrl-C.
import { networkInterfaces } from 'node:os';
import { answers, bin, ensureInstalled, fail, isFree, start } from './tools.mjs';

const backendPort = Number(process.env.BACKEND_PORT || 4000);
const webPort = Number(process.env.WEB_PORT || 8081);
const environment = process.env.APP_ENVIRONMENT || 'abodely-production';
const password = process.env.SEED_PASSWORD || 'open-sesame';

for (const [name, port] of Object.entries({ BACKEND_PORT: backendPort, WEB_PORT: webPort })) {
  if (!(await isFree(port))) fail(`Port ${port} is taken. Choose another one: ${name}=${port + 1} npm start`);
}
ensureInstalled();

const children = [];
let stopping = false;
function stop(code) {
  if (stopping) return;
  stopping = true;
  for (const child of children) child.kill('SIGTERM');
  process.exitCode = code;
}
process.on('SIGINT', () => stop(0));
process.on('SIGTERM', () => stop(0));

function run(name, args, env) {
  let shown = '';
  const child = start(bin(args[0]), args.slice(1), {
    env,
    onLine: line => {
      // Metro repeats its progress line for terminals that redraw it.
      if (line.trim() && line !== shown) console.log(`${name} | ${line}`);
      shown = line;
    },
  });
  child.on('exit', code => {
    if (!stopping) console.error(`The ${name} ended: see above.`);
    stop(code || 1);
  });
  children.push(child);
}

const backend = `http://localhost:${backendPort}`;
const web = `http://localhost:${webPort}`;
run('backend', ['tsx', 'server/index.ts'], {
  PORT: backendPort,
  EDITION: environment.startsWith('rendo') ? 'rendo' : 'abodely',
  SEED_PASSWORD: password,
  TEST_SWITCHES: process.env.TEST_SWITCHES ?? '1',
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
