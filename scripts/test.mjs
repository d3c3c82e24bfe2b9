// npm test: runs all checks, several at a time. `npm test -- lint unit` runs only these two steps.
import { availableParallelism } from 'node:os';
import { ensureInstalled, fail, start } from './tools.mjs';

/** The steps are npm scripts. Lanes run in parallel, the steps of a lane one by one. */
const lanes = [['build:web'], ['build:native'], ['unit', 'unit:server'], ['documents', 'typecheck', 'lint']];
/** These steps run alone at the end: on a busy machine they would exceed their time limits. */
const last = ['journeys'];

const steps = [...lanes.flat(), ...last];
const asked = process.argv.slice(2);
const unknown = asked.filter(name => !steps.includes(name));
if (unknown.length) fail(`Unknown step: ${unknown.join(', ')}. The steps are: ${steps.join(', ')}`);
const isAsked = name => !asked.length || asked.includes(name);

const total = { passed: 0, failed: 0 };
const failedSteps = [];
const running = new Set();

/** Counts the tests in the output of jest or Node's test runner. A step without tests counts as one. */
function countTests(output, ok) {
  const sum = patterns =>
    patterns.flatMap(pattern => [...output.matchAll(pattern)]).reduce((all, [, n]) => all + Number(n), 0);
  const passed = sum([/^Tests:.*?(\d+) passed/gm, /^ℹ pass (\d+)/gm]);
  const failed = sum([/^Tests:.*?(\d+) failed/gm, /^ℹ (?:fail|cancelled) (\d+)/gm]);
  if (ok) return { passed: passed || 1, failed };
  return { passed, failed: failed || 1 };
}

function runStep(name) {
  const began = Date.now();
  const lines = [];
  const args = ['run', '--silent', name];
  if (name === 'journeys' && isAsked('build:web')) args.push('--', '--built');
  const child = start('npm', args, {
    env: { NO_COLOR: '1', FORCE_COLOR: '0', CI: '1' },
    onLine: line => lines.push(line),
  });
  running.add(child);
  return new Promise(resolve => {
    child.on('close', code => {
      running.delete(child);
      const output = lines.join('\n');
      const ok = code === 0;
      const { passed, failed } = countTests(output, ok);
      total.passed += passed;
      total.failed += failed;
      if (!ok) {
        failedSteps.push(name);
        console.log(`\n${output}\n`);
      }
      const seconds = Math.round((Date.now() - began) / 1000);
      const count = passed + failed > 1 ? `${passed} passed, ${failed} failed, ` : '';
      console.log(`${ok ? 'ok    ' : 'FAILED'} ${name} (${count}${seconds} s)`);
      resolve(ok);
    });
  });
}

async function runLane(names) {
  for (const name of names.filter(isAsked)) await runStep(name);
}

for (const signal of ['SIGINT', 'SIGTERM']) {
  process.on(signal, () => {
    for (const child of running) child.kill('SIGTERM');
    process.exit(1);
  });
}

ensureInstalled();
if (availableParallelism() >= 4) await Promise.all(lanes.map(runLane));
else await runLane(lanes.flat());
if (failedSteps.includes('build:web')) console.log('not run: journeys, because the web build failed');
else await runLane(last);

if (failedSteps.length)
  console.log(`\nFailed: ${failedSteps.join(', ')}. Each runs alone with npm run NAME.`);
console.log(`${total.passed} passed, ${total.failed} failed`);
process.exitCode = total.failed ? 1 : 0;
