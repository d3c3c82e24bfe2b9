import { mkdir } from 'node:fs/promises';
import { join } from 'node:path';
import { test } from 'node:test';
import {
  type BrowserContext,
  type BrowserContextOptions,
  chromium,
  type Locator,
  type Page,
  type Request,
  type Route,
} from 'playwright-core';
import { buildFolder, type Edition, type Running, serveApp, startBackend } from './servers';

export const password = 'open-sesame';
const screenshots = join(__dirname, '..', 'screenshots');

export const phone: BrowserContextOptions = {
  viewport: { width: 390, height: 844 },
  deviceScaleFactor: 2,
  hasTouch: true,
  permissions: ['camera', 'geolocation', 'clipboard-read', 'clipboard-write'],
  geolocation: { latitude: 40.0, longitude: -105.3 },
  timezoneId: 'America/Denver',
  locale: 'en-US',
};

interface Options {
  edition?: Edition;
  /** A seeded account, by the name before "@example.test": the app starts signed in. */
  as?: string;
  /** A Y4M or MJPEG file that the camera shows, instead of Chromium's test picture. */
  cameraFile?: string;
}

/** server/README.md tells what each does to a request. */
export type Trouble = 'delay' | 'graphql-error' | 'server-error' | 'dropped' | 'lost' | 'silent';

type MadeFile = { name: string; mimeType: string; buffer: Buffer };

/** The app in the browser, as its user meets it. README.md shows a journey. */
export class App {
  /** What the page threw or logged as an error. */
  readonly problems: string[] = [];

  constructor(
    readonly page: Page,
    readonly context: BrowserContext,
    readonly url: string,
    readonly backendUrl: string,
  ) {
    page.on('pageerror', error => this.problems.push(error.stack ?? error.message));
    page.on('console', line => {
      if (line.type() === 'error') this.problems.push(`${line.text()} (${line.location().url})`);
    });
  }

  /** A control by its accessibility label; of several the one that shows, which is the topmost screen's. */
  control(label: string): Locator {
    return this.page.locator(`[aria-label="${label}"]:visible`).last();
  }
  tap = (label: string) => this.control(label).click();
  type = (label: string, text: string) => this.control(label).fill(text);

  text(text: string | RegExp): Locator {
    return this.page.getByText(text, { exact: true }).locator('visible=true').last();
  }
  tapText = (text: string | RegExp) => this.text(text).click();
  /** Waits until the text shows: all of an element's text, or what a pattern finds in it. */
  see = (text: string | RegExp) => this.text(text).waitFor();
  seeNoMore = (text: string | RegExp) => this.text(text).waitFor({ state: 'hidden' });

  /** Waits for a message, and closes it. */
  async dismiss(message: string | RegExp) {
    await this.see(message);
    await this.tapText('OK');
    await this.seeNoMore(message);
  }

  /** Waits until the screen of this path is on top. */
  at = (path: string) => this.page.waitForURL(url => url.pathname === path);
  back = () => this.tap('nav-back-button');

  /** From the home screen. */
  async openFromDrawer(entry: string) {
    await this.tap('home-header-drawer-menu');
    await this.tapText(entry);
  }
  groupCard = (name: string) => this.control(`groups-array-element-${name}`);
  openGroup = (name: string) => this.groupCard(name).click();

  /** From the home screen, by way of its group. */
  async openItem(group: string, name: string) {
    await this.openGroup(group);
    await this.page.locator('[aria-label="asset-open-item-button"]', { hasText: name }).click();
    await this.see('MY PURCHASE DETAILS');
  }

  /** Taps what opens a file picker, and chooses these files in it. */
  async pickFiles(opener: string | Locator, ...files: string[] | MadeFile[]) {
    const control = typeof opener === 'string' ? this.control(opener) : opener;
    const [chooser] = await Promise.all([this.page.waitForEvent('filechooser'), control.click()]);
    await chooser.setFiles(files);
  }

  /** Something happens while another app is in front, for so long on the app's own clock. */
  async away(hours: number, meanwhile?: () => Promise<unknown>) {
    const turn = (visibility: string) =>
      this.page.evaluate(value => {
        Object.defineProperty(document, 'visibilityState', { value, configurable: true });
        document.dispatchEvent(new Event('visibilitychange'));
      }, visibility);
    await turn('hidden');
    await meanwhile?.();
    await this.page.evaluate(ms => {
      const now = Date.now.bind(Date);
      Date.now = () => now() + ms;
    }, hours * 3_600_000);
    await turn('visible');
  }

  /** Cuts the phone off the network, or joins it again. */
  goOffline = (isOffline = true) => this.context.setOffline(isOffline);

  /**
   * The next request that contains this text reaches the backend, but its answer does not come: the connection is
   * gone by then. It is back when the returned promise resolves.
   */
  async cut(matching: string, seconds = 5) {
    let isOver = () => {};
    const over = new Promise<void>(resolve => (isOver = resolve));
    const isMeant = (url: URL) => url.port !== new URL(this.url).port;
    const cutOnce = async (route: Route, request: Request) => {
      if (!request.postData()?.includes(matching)) return route.fallback();
      await this.page.unroute(isMeant, cutOnce);
      const { pathname } = new URL(request.url());
      await route.fetch({ url: this.backendUrl + pathname });
      await this.goOffline();
      await route.abort('internetdisconnected');
      setTimeout(async () => {
        await this.goOffline(false);
        isOver();
      }, seconds * 1000);
    };
    await this.page.route(isMeant, cutOnce);
    return { over };
  }

  /** A JSON call to the local backend: what its README.md offers tests, or any other. */
  async backend(method: string, path: string, body?: unknown) {
    const answer = await fetch(this.backendUrl + path, {
      method,
      headers: { 'content-type': 'application/json' },
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    if (!answer.ok) throw new Error(`${method} ${path}: ${answer.status} ${await answer.text()}`);
    return answer.json();
  }

  /** GraphQL from another phone, on which this account is signed in. */
  async askAs(name: string, query: string) {
    const email = `${name}@example.test`;
    const { result } = await this.backend('POST', '/api/v1/auth/login', { email, password });
    const answer = await fetch(`${this.backendUrl}/graphql/2022-06-06`, {
      method: 'POST',
      headers: { 'content-type': 'application/json', authorization: `Bearer ${result['auth-token']}` },
      body: JSON.stringify({ query }),
    });
    return (await answer.json()).data;
  }

  /** Asks the backend until it holds what the app is saving. */
  async untilHeld<Answer>(ask: () => Promise<Answer>, isHeld: (answer: Answer) => boolean): Promise<Answer> {
    const end = Date.now() + 20_000;
    for (;;) {
      const answer = await ask();
      if (isHeld(answer)) return answer;
      if (Date.now() > end) throw new Error(`The backend still holds ${JSON.stringify(answer)}`);
      await new Promise(resolve => setTimeout(resolve, 500));
    }
  }

  /** The next request that contains `matching` goes wrong: in GraphQL in its text, else in its address. */
  trouble = (
    kind: Trouble,
    matching: string,
    more?: { times?: number; milliseconds?: number; status?: number },
  ) => this.backend('POST', '/switches/trouble', { kind, matching, ...more });

  /** Waits for the answer to the next request that contains this text. */
  answerTo = (text: string) =>
    this.page.waitForResponse(answer => answer.request().postData()?.includes(text) === true);

  /** The variables of all requests that contain this text, as they go out from now on. */
  watchRequests<Variables = Record<string, unknown>>(text: string): Variables[] {
    const sent: Variables[] = [];
    this.page.on('request', request => {
      if (request.postData()?.includes(text)) sent.push(request.postDataJSON().variables);
    });
    return sent;
  }

  /** Leaves a refresh token as an earlier visit would have; the app signs in with it when it starts. */
  async signIn(name: string, edition: Edition) {
    const email = `${name}@example.test`;
    const { result } = await this.backend('POST', '/api/v1/auth/login', { email, password });
    // An empty page of the app's own address, whoever serves it.
    const blank = `${this.url}/blank`;
    await this.page.route(blank, route => route.fulfill({ body: '' }));
    await this.page.goto(blank);
    await this.page.evaluate(
      ([key, token]) =>
        new Promise<void>((resolve, reject) => {
          const open = indexedDB.open('secure-store', 1);
          open.onupgradeneeded = () => open.result.createObjectStore('secrets');
          open.onerror = () => reject(open.error);
          open.onsuccess = () => {
            const change = open.result.transaction('secrets', 'readwrite');
            change.objectStore('secrets').put(token, key);
            change.oncomplete = () => {
              open.result.close();
              resolve();
            };
          };
        }),
      [`${edition}-refresh-token`, result['refresh-token']],
    );
  }

  /** Saves the screen as screenshots/NAME.png. */
  async screenshot(name: string) {
    await mkdir(screenshots, { recursive: true });
    const path = join(screenshots, `${name.replaceAll(/\W+/g, '-')}.png`);
    await this.page.screenshot({ path });
    return path;
  }
}

/** The edition that APP_URL shows. What `npm run build:web` made is there in both. */
const editionShown: Promise<Edition | undefined> = process.env.APP_URL
  ? fetch(process.env.APP_URL)
      .then(page => page.text())
      .then(html => (html.includes('<title>Rendo') ? 'rendo' : 'abodely'))
  : Promise.resolve(undefined);

export function journey(name: string, options: Options, play: (app: App) => Promise<void>): void {
  const edition = options.edition ?? 'abodely';
  test(name, { timeout: 180_000 }, async t => {
    const shown = await editionShown;
    if (shown && shown !== edition) return t.skip(`APP_URL shows the ${shown} edition`);
    const running: Running[] = [];
    try {
      const backend = await startBackend(edition);
      running.push(backend);
      const web = process.env.APP_URL ? undefined : await serveApp(buildFolder(edition));
      if (web) running.push(web);
      const browser = await chromium.launch({
        executablePath: process.env.CHROMIUM_PATH,
        args: [
          '--no-sandbox',
          '--use-fake-device-for-media-stream',
          '--use-fake-ui-for-media-stream',
          ...(options.cameraFile ? [`--use-file-for-fake-video-capture=${options.cameraFile}`] : []),
        ],
      });
      running.push({ url: '', stop: () => browser.close() });

      const context = await browser.newContext(phone);
      context.setDefaultTimeout(15_000);
      context.setDefaultNavigationTimeout(60_000);
      const url = new URL(web?.url ?? process.env.APP_URL!).origin;
      await keepToOwnBackend(context, url, backend.url);
      const app = new App(await context.newPage(), context, url, backend.url);
      try {
        if (options.as) await app.signIn(options.as, edition);
        // The bundle of `npm start` is large.
        await app.page.goto(url, { timeout: 60_000 });
        await play(app);
      } catch (error) {
        throw await withLastScreen(error, app, name);
      }
    } finally {
      for (const { stop } of running.reverse()) await stop();
    }
  });
}

/**
 * The app was built for the backend of `npm start`; its requests go to the journey's own one. The outside
 * world does not answer, so that journeys need no network.
 */
const keepToOwnBackend = (context: BrowserContext, appUrl: string, backendUrl: string) =>
  context.route(
    ({ origin, protocol }) => protocol.startsWith('http') && origin !== appUrl && origin !== backendUrl,
    (route, request) => {
      const { hostname, pathname, search } = new URL(request.url());
      return hostname === 'localhost'
        ? route.continue({ url: backendUrl + pathname + search })
        : route.abort('internetdisconnected');
    },
  );

async function withLastScreen(error: unknown, app: App, name: string) {
  const cause = error instanceof Error ? error : new Error(String(error));
  const path = await app.screenshot(name).catch(() => 'none, the page was closed');
  // The runner prints the stack, which holds the message of the moment it was thrown.
  cause.stack = [cause.stack, `The last screen: ${path}`, ...app.problems.slice(-5)].join('\n');
  return cause;
}
