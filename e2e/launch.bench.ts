/** Measures the launch on a slow phone with a large household. To compare two builds, see README.md. */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';
import { gzipSync } from 'node:zlib';
import { type Browser, chromium, type Page } from 'playwright-core';
import { App, phone } from './harness';
import { buildFolder, serveApp, startBackend } from './servers';

const slowdown = 4;
const rounds = Number(process.env.ROUNDS ?? 5);
const folders = [buildFolder('abodely'), ...(process.env.BESIDE ? [process.env.BESIDE] : [])];

interface Visit {
  milliseconds: number;
  /** The number of modules that ran before the home was visible. */
  modules: number;
  /** The screens whose modules ran before the home was visible. */
  screens: string[];
}
interface Build {
  folder: string;
  url: string;
  first: Visit[];
  second: Visit[];
}

test(`the launch, with the processor slowed ${slowdown} times`, async t => {
  const backend = await startBackend('abodely');
  t.after(backend.stop);
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM_PATH,
    // Redirects the app's requests to this benchmark's backend. Playwright's routes, which the journeys use,
    // would turn off the browser's cache. But the second visit must measure a launch with a filled cache.
    args: ['--no-sandbox', `--host-resolver-rules=${onlyOwnServers(backend.url)}`],
  });
  t.after(() => browser.close());
  const builds: Build[] = [];
  for (const folder of folders) {
    const { url, stop } = await serveApp(folder);
    t.after(stop);
    builds.push({ folder, url, first: [], second: [] });
  }

  // Measures the builds in turns, and reverses their order each round. So other programs on this machine slow
  // down all builds equally.
  for (let round = 0; round < rounds; round++)
    for (const build of round % 2 ? [...builds].reverse() : builds) {
      const app = await newPhone(browser, build.url, backend.url);
      if (round === 0 && build === builds[0])
        await app.backend('POST', '/switches/reset', { household: 'large' });
      await app.signIn('owner', 'abodely');
      await app.page.unrouteAll();
      build.first.push(await visit(app));
      build.second.push(await visit(app));
      await app.context.close();
    }
  report(builds);
});

const onlyOwnServers = (backendUrl: string) =>
  `MAP localhost:4000 127.0.0.1:${new URL(backendUrl).port}, MAP localhost 127.0.0.1, MAP * ~NOTFOUND`;

async function newPhone(browser: Browser, url: string, backendUrl: string) {
  const context = await browser.newContext(phone);
  context.setDefaultTimeout(120_000);
  return new App(await context.newPage(), context, url, backendUrl);
}

async function visit({ context, url }: App): Promise<Visit> {
  const page = await context.newPage();
  const tools = await context.newCDPSession(page);
  await tools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  await watchLaunch(page);
  await page.goto(url);
  const seen = await (await page.waitForFunction('window.launch', null, { polling: 250 })).jsonValue();
  await page.close();
  return seen as Visit;
}

/** Stores the figures of this launch in `window.launch` as soon as the home screen shows its first group. */
const watchLaunch = (page: Page) =>
  page.addInitScript(() => {
    type Factory = (...args: unknown[]) => void;
    const ran: { exports: unknown }[] = [];
    let define: (factory: Factory, ...rest: unknown[]) => void;
    // Metro's bundle defines each module by calling `__d(factory, ...)`. When the module runs, its factory
    // gets the module as the fifth argument. This replaces `__d` to record every module that runs.
    Object.defineProperty(window, '__d', {
      set(metro) {
        define = metro;
      },
      get() {
        return (factory: Factory, ...rest: unknown[]) =>
          define(
            (...args) => {
              ran.push(args[4] as { exports: unknown });
              factory(...args);
            },
            ...rest,
          );
      },
    });
    new MutationObserver((_, observer) => {
      if (!document.querySelector('[aria-label="groups-array-element-Kitchen"]')) return;
      observer.disconnect();
      const milliseconds = performance.now();
      const names = new Set(ran.flatMap(({ exports }) => Object.keys(exports ?? {})));
      const screens = [...names].filter(name => /^[A-Z]\w+Screen$/.test(name));
      Object.assign(window, { launch: { milliseconds, modules: ran.length, screens } });
    }).observe(document, { childList: true, subtree: true });
  });

function report(builds: Build[]) {
  const figures: Record<string, (build: Build) => number[]> = {
    'first visit, ms': ({ first }) => first.map(visit => visit.milliseconds),
    'second visit, ms': ({ second }) => second.map(visit => visit.milliseconds),
    'modules run': ({ second }) => second.map(visit => visit.modules),
    'packed bundle, KB': ({ folder }) => [packedBytes(folder) / 1024],
  };
  console.log(`Medians of ${rounds} rounds: ${folders.join(', beside ')}`);
  for (const [what, figuresOf] of Object.entries(figures)) {
    const series = builds.map(figuresOf);
    const [own = [], other] = series;
    const columns = series.map(values => median(values).toFixed(0).padStart(7)).join('');
    console.log(what.padEnd(24) + columns + (other ? `   ${ratio(own, other)}` : ''));
  }
  console.log(`screens run: ${builds[0]?.second[0]?.screens.join(', ')}`);
}

/**
 * Returns the median ratio between the two builds, and its range. Each round has its own ratio, because the
 * load of the machine changes over time. A wide range means that the load changed a lot.
 */
function ratio(own: number[], other: number[]) {
  const ratios = own.map((value, round) => value / (other[round] as number));
  const [middle, least, most] = [median(ratios), Math.min(...ratios), Math.max(...ratios)].map(n =>
    n.toFixed(2),
  );
  return least === most ? `${middle} ×` : `${middle} × (${least} to ${most})`;
}

const median = (values: number[]) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;

function packedBytes(folder: string) {
  const scripts = join(folder, '_expo/static/js/web');
  return readdirSync(scripts).reduce(
    (sum, name) => sum + gzipSync(readFileSync(join(scripts, name))).length,
    0,
  );
}
