/*
 * Opens the previews of the app's screens one after the other and checks that they show their
 * samples, cause no errors and send no requests to other servers. `openEveryPreview` does the work
 * for both journeys, signed out and signed in. The second journey then returns to the normal app
 * to check that no sample data has stayed behind.
 */
import assert from 'node:assert/strict';
import { type App, journey } from './harness';

/** The texts that the previews of screens must show, by the name of the preview. */
const samples: Record<string, (string | RegExp | { inField: string })[]> = {
  Home: ['JUNIPER HOUSE', 'Plants & Trees', 'New updates since your last visit', '10'],
  'Groups without movable cards': ['JUNIPER HOUSE', 'Plants & Trees', 'Add Group', 'FILES'],
  'Movable cards': ['Grandmother’s heirlooms'],
  Item: ['NW-300'],
  'Item edit': ['Opent Edit'],
  'Item banners': [
    'Clean the coils',
    'Can you help with this one?',
    'Warranty Expiring',
    'This Refrigerator may be recalled.',
    'We are working on your Refrigerator.',
  ],
  'Get help': ['START A REPAIR FOR', '800-555-0199'],
  'Add a document': ['ADD DOCUMENT', 'Refrigerator'],
  'Add a photo': ['ADD PHOTO', 'Refrigerator'],
  'Add a note': ['ADD NOTE', 'Refrigerator'],
  'Add a receipt': ['ADD RECEIPT', 'Refrigerator'],
  'Add to an item: menu': [/this same Northwind Refrigerator/],
  'Add to an item: note': [/^Write a note or tip/],
  'Add to an item: link': ['Add a link to a part or accessory.'],
  'Add to an item: file': [/^Upload a photo, video, or PDF/],
  'Service providers': [/Noor Halloway/, /Ada Brook/, /Teo Marsh/],
  'Professional profile': [{ inField: 'Know your house' }],
};

/** Errors to ignore: some previews show what the app displays if a picture cannot be loaded. */
const missingOnPurpose = /\/(unknown\.png|nowhere\.svg)\)$/;

async function openEveryPreview(app: App) {
  const { page } = app;
  // Leaves the normal app first, so that only the requests and errors of the previews are counted.
  await page.goto('about:blank');
  // Empties the array in place, so that errors are still added to the same array that is checked
  // below.
  app.problems.length = 0;
  const requests: string[] = [];
  // Files of the app itself are allowed, and so are addresses such as `data:`, which do not start
  // with `http`.
  page.on('request', request => {
    if (request.url().startsWith('http') && !request.url().startsWith(app.url)) requests.push(request.url());
  });
  await page.goto(`${app.url}/?stories`);
  await app.control('story-Home').waitFor();

  // `allInnerTexts` does not wait for anything, which is why the list must be visible before this
  // line.
  const names = await page.locator('[aria-label^="story-"]').allInnerTexts();
  // Joins both lists of names. A sample without a preview fails at the tap, and a preview without
  // a sample is still opened and checked for errors.
  for (const name of new Set([...Object.keys(samples), ...names])) {
    await app.tap(`story-${name}`);
    await app.control('story-Home').waitFor({ state: 'hidden' });
    for (const text of samples[name] ?? [])
      if (typeof text === 'string' || text instanceof RegExp) await app.see(text);
      else await page.locator(`input[value="${text.inField}"]`).waitFor();
    await page.goBack();
    await app.control('story-Home').waitFor();
    const problems = app.problems.filter(problem => !missingOnPurpose.test(problem));
    // The name is part of the comparison only to tell which preview has failed.
    assert.deepEqual({ name, problems, requests }, { name, problems: [], requests: [] });
  }

  // In a preview, even a save must not send a request.
  await app.tap('story-Item edit');
  await app.tapText('Opent Edit');
  await app.type('edit-item-input-display-name', 'Cold box');
  await app.tapText('DONE');
  await app.see(/^Your changes were not saved/);
  assert.deepEqual(requests, []);
}

journey('rendo: every preview shows its sample, signed out', { edition: 'rendo' }, openEveryPreview);

journey('every preview shows its sample while a user is signed in', { as: 'owner' }, async app => {
  await app.groupCard('Kitchen').waitFor();
  await openEveryPreview(app);

  await app.page.goto(app.url);
  await app.groupCard('Kitchen').waitFor();
  // `count` answers at once, so the real Kitchen must be visible first. Otherwise zero could just
  // mean that the page is still empty.
  assert.equal(await app.text('JUNIPER HOUSE').count(), 0);
});
