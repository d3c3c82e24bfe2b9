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
  /** The name of a seeded account, without "@example.test". The app starts signed in to this account. */
  as?: string;
  /** A Y4M or MJPEG file that the camera shows, instead of Chromium's test picture. */
  cameraFile?: string;
}

/** The ways in which a request can fail or be late. server/README.md describes each of them. */
export type Trouble = 'delay' | 'graphql-error' | 'server-error' | 'dropped' | 'lost' | 'silent';

type MadeFile = { name: string; mimeType: string; buffer: Buffer };

/** Operates the app in the browser, as a user would. README.md has an example. */
export class App {
  /** The errors that the page has thrown or logged. */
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

  /** Finds a control by its accessibility label: the last visible one, which is on the top screen. */
  control(label: string): Locator {
    return this.page.locator(`[aria-label="${label}"]:visible`).last();
  }
  tap = (label: string) => this.control(label).click();
  type = (label: string, text: string) => this.control(label).fill(text);

  text(text: string | RegExp): Locator {
    return this.page.getByText(text, { exact: true }).locator('visible=true').last();
  }
  tapText = (text: string | RegExp) => this.text(text).click();
  /**
   * Waits until the text is visible. A string must match the whole text of an element, a pattern only a part.
   */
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

  /** Opens the drawer and taps this entry. The home screen must be open. */
  async openFromDrawer(entry: string) {
    await this.tap('home-header-drawer-menu');
    await this.tapText(entry);
  }
  groupCard = (name: string) => this.control(`groups-array-element-${name}`);
  openGroup = (name: string) => this.groupCard(name).click();

  /** Opens an item by first opening its group. The home screen must be open. */
  async openItem(group: string, name: string) {
    await this.openGroup(group);
    await this.page.locator('[aria-label="asset-open-item-button"]', { hasText: name }).click();
    await this.see('MY PURCHASE DETAILS');
  }

  /** Taps the control that opens a file picker, and chooses these files in the picker. */
  async pickFiles(opener: string | Locator, ...files: string[] | MadeFile[]) {
    const control = typeof opener === 'string' ? this.control(opener) : opener;
    const [chooser] = await Promise.all([this.page.waitForEvent('filechooser'), control.click()]);
    await chooser.setFiles(files);
  }

  /**
   * Puts the app in the background, runs `meanwhile`, moves the app's clock forward by some hours, and
   * returns to the app.
   */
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

  /** Disconnects the app from the network. `goOffline(false)` connects it again. */
  goOffline = (isOffline = true) => this.context.setOffline(isOffline);

  /**
   * Breaks the connection after the next request that contains this text: the backend carries out the
   * request, but the app gets no answer. The promise `over` in the result resolves when the app is online
   * again.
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

  /** Sends a JSON request to the local backend, for example to a test switch from server/README.md. */
  async backend(method: string, path: string, body?: unknown) {
    const answer = await fetch(this.backendUrl + path, {
      method,
      headers: { 'content-type': 'application/json' },
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    if (!answer.ok) throw new Error(`${method} ${path}: ${answer.status} ${await answer.text()}`);
    return answer.json();
  }

  /** Sends a GraphQL request as if from another phone that is signed in to this account. */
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

  /** Repeats a query until its answer shows that the backend has stored what the app is saving. */
  async untilHeld<Answer>(ask: () => Promise<Answer>, isHeld: (answer: Answer) => boolean): Promise<Answer> {
    const end = Date.now() + 20_000;
    for (;;) {
      const answer = await ask();
      if (isHeld(answer)) return answer;
      if (Date.now() > end) throw new Error(`The backend still holds ${JSON.stringify(answer)}`);
      await new Promise(resolve => setTimeout(resolve, 500));
    }
  }

  /**
   * Makes the next request that contains `matching` fail or be late. The backend looks for this text in the
   * body of a GraphQL request, and in the path of any other request.
   */
  trouble = (
    kind: Trouble,
    matching: string,
    more?: { times?: number; milliseconds?: number; status?: number },
  ) => this.backend('POST', '/switches/trouble', { kind, matching, ...more });

  /** Waits for the answer to the next request that contains this text. */
  answerTo = (text: string) =>
    this.page.waitForResponse(answer => answer.request().postData()?.includes(text) === true);

  /** Returns a list. Each later request that contains this text adds its variables to the list. */
  watchRequests<Variables = Record<string, unknown>>(text: string): Variables[] {
    const sent: Variables[] = [];
    this.page.on('request', request => {
      if (request.postData()?.includes(text)) sent.push(request.postDataJSON().variables);
    });
    return sent;
  }

  /** Stores a refresh token, as if the user had signed in earlier. The app signs in with it at launch. */
  async signIn(name: string, edition: Edition) {
    const email = `${name}@example.test`;
    const { result } = await this.backend('POST', '/api/v1/auth/login', { email, password });
    // Only a page at the app's address can write to the app's storage. This page is empty, because the app
    // must not start before the token is stored.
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

/**
 * The edition of the app that runs at APP_URL. Undefined without APP_URL: each journey then starts a build of
 * the edition that it needs.
 */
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
        // The bundle that `npm start` serves is large, so it loads slowly.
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
 * Redirects the app's requests to the journey's own backend, because the app was built for the backend of
 * `npm start`. Requests to other servers fail, so that journeys need no network.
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
  // The test runner prints the stack, not the message. So the path must be added to the stack.
  cause.stack = [cause.stack, `The last screen: ${path}`, ...app.problems.slice(-5)].join('\n');
  return cause;
}
