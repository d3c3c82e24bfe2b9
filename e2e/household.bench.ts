/** How fast the app is with 5,000 items and 20,000 files. `npm run bench` prints the figures. */
import { type App, journey } from './harness';

/**
 * Prints how long a step takes until its result is visible, and the longest time in which the app did not
 * respond to taps.
 */
async function measure(app: App, what: string, act: () => Promise<unknown>, isShown: () => Promise<unknown>) {
  const began = Date.now();
  await act();
  await isShown();
  const milliseconds = Date.now() - began;
  // This function runs inside the page, where the init script of the journey below stores long
  // tasks as measures named 'block'.
  const longest = await app.page.evaluate(() => {
    const blocks = performance.getEntriesByName('block').map(({ duration }) => duration);
    // Without clearing, a long task of the launch would be counted again in the steps after it.
    performance.clearMeasures();
    // The zero covers a step without long tasks, because Math.max of nothing is -Infinity. Blocks
    // of 62.4 and 180.6 ms give 181.
    return Math.round(Math.max(0, ...blocks));
  });
  console.log(`${what.padEnd(24)} ${String(milliseconds).padStart(6)} ms, blocked for ${longest} ms`);
}

journey('a large household', {}, async app => {
  await app.backend('POST', '/switches/reset', { household: 'large' });
  await app.signIn('owner', 'abodely');
  // An init script takes effect with the next page load, so it must be registered before the first
  // step opens the app.
  await app.page.addInitScript(() => {
    const observer = new PerformanceObserver(list => {
      for (const { startTime, duration } of list.getEntries())
        performance.measure('block', { start: startTime, duration });
    });
    observer.observe({ type: 'longtask', buffered: true });
  });
  const kitchen = () => app.control('groups-array-element-Kitchen').waitFor();
  // The order matters, since each step starts on the screen that the one before it left. The
  // typing steps wait for no result, and their time includes the pauses between keys: six letters
  // at 100 ms take about 600 ms. For them the blocked time is the telling figure.
  const steps: [what: string, act: () => Promise<unknown>, isShown: () => Promise<unknown>][] = [
    ['launch', () => app.page.goto(app.url), kitchen],
    ['open a group', () => app.tap('groups-array-element-Kitchen'), () => app.see('Refrigerator 1-1')],
    ['open an item', () => app.tapText('Refrigerator 1-1'), () => app.see('PURCHASE DATE')],
    ['edit it', () => app.tap('asset-edit-button'), () => app.see('DONE')],
    ['type a name', () => app.control(nameField).pressSequentially('Cellar', { delay: 100 }), async () => {}],
    ['save it', () => app.tapText('DONE'), () => app.seeNoMore('DONE')],
    ['back to the group', () => app.tap('nav-back-button'), () => app.see(/Cellar/)],
    ['back to the home', () => app.tap('nav-back-button'), kitchen],
    ['list the homes', () => app.tap('properties-list-text'), () => app.see('HOUSE 2')],
    ['switch to another', () => app.tapText('HOUSE 2'), kitchen],
    ['open the drawer', () => app.tap('home-header-drawer-menu'), () => app.see('Search')],
    ['open the search', () => app.tap('hamburger-menu-files-btn'), () => app.see('My Receipts')],
    [
      'search this home',
      () => app.type('Search', ' '),
      () => app.control('asset-open-item-button').waitFor(),
    ],
    ['search all homes', () => app.tap('All Properties'), () => app.see(/Cellar/)],
    [
      'type a word',
      () =>
        app
          .type('Search', '')
          .then(() => app.control('Search').pressSequentially('receipt 12', { delay: 100 })),
      async () => {},
    ],
  ];
  for (const step of steps) await measure(app, ...step);
});
/**
 * The journey can use this constant although it stands below, because the step reads it after
 * several awaits, when the module has been evaluated.
 */
const nameField = 'edit-item-input-display-name';
