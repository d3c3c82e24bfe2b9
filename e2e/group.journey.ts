/*
 * Runs four user journeys on the screen of a group: keeping its state, recovering from a failed
 * load, changing its items, and working offline. Each journey gets a backend of its own, so the
 * items it moves or adds don't reach the next one. The steps within a journey build on each other.
 */
import assert from 'node:assert/strict';
import { type App, journey } from './harness';

/**
 * This is the position of the text's top edge, not its size. Rounding hides differences of less
 * than half a pixel or so, and an element without a box counts as 0.
 */
const heightOf = async (app: App, text: string) => Math.round((await app.text(text).boundingBox())?.y ?? 0);

journey('a group keeps its scroll position and closed sections', { as: 'owner' }, async app => {
  await app.openGroup('Kitchen');
  await app.see('Seal the counters');
  await app.tapText('Laundry');
  await app.see('Vacuum Cleaner');
  await app.tapText('Kitchen');

  await app.tapText('MY KITCHEN TASKS');
  await app.seeNoMore('Seal the counters');
  // The wheel scrolls whatever lies under the pointer, so the pointer must be over the list first.
  await app.text('New range hood').hover();
  await app.page.mouse.wheel(0, 250);
  // The wheel call returns before the scrolling has ended.
  await app.page.waitForTimeout(300);
  const height = await heightOf(app, 'New range hood');
  await app.tapText('New range hood');
  await app.page.waitForURL(/asset\?/);
  await app.page.goBack();
  await app.see('New range hood');
  assert.equal(await heightOf(app, 'New range hood'), height);
  // count() does not wait, so this check relies on the list being visible already.
  assert.equal(await app.text('Seal the counters').count(), 0);
  assert.deepEqual(app.problems, []);
});

journey(
  'a group that failed to load recovers by itself, and an item moves to another group',
  { as: 'owner' },
  async app => {
    await app.trouble('server-error', 'query AssetGroupQuery');
    await app.openGroup('Kitchen');
    await app.see('This group could not be loaded.');
    // Nothing was tapped since the failure, so the group must have loaded again by itself.
    await app.see('Seal the counters');
    await app.tapText("Grandma's toaster");
    await app.tap('asset-edit-button');
    await app.tapText('Kitchen');
    await app.tapText('Laundry');
    await app.tapText('DONE');
    await app.seeNoMore('DONE');
    await app.back();

    await app.seeNoMore("Grandma's toaster");
    await app.tapText('Laundry');
    await app.see("Grandma's toaster");
    await app.back();
    await app.groupCard('Laundry').getByText('4', { exact: true }).waitFor();
  },
);

journey('a group shows an added item and hides a skipped suggestion', { as: 'owner' }, async app => {
  await app.see('12 Alder Lane');
  await app.tap('properties-list-text');
  await app.tapText('LAKE CABIN');
  await app.see('88 Pine Point Road');
  await app.openGroup('Office');
  await app.tap('skip-Printer');
  await app.tapText('Skip');
  await app.seeNoMore('Printer');

  await app.tapText('Laptop');
  await app.tap('new-add-screen-enter-manually');
  await app.tap('add-asset-no-brand');
  await app.type('what-is-this-input', 'Laptop');
  await app.tap('what-is-this-finish-btn');
  await app.see('Added!');
  await app.tap('new-add-success-product-name');
  await app.type('PRODUCT NAME', 'Cabin laptop');
  await app.tap('new-add-success-done-button');
  await app.tap('new-add-success-done-button');

  await app.see('Cabin laptop');
  // Only the whole text "Laptop" matches, so "Cabin laptop" does not count here.
  await app.seeNoMore('Laptop');
  await app.back();
  await app.groupCard('Office').getByText('1', { exact: true }).waitFor();
  assert.deepEqual(app.problems, []);
});

journey('a group shows what was loaded with its home, even offline', { as: 'owner' }, async app => {
  // The home must have loaded before the connection goes.
  await app.groupCard('Kitchen').waitFor();
  await app.goOffline();
  await app.see('You are offline');
  await app.openGroup('Kitchen');
  await app.see('Blender');
  const height = await heightOf(app, 'New range hood');

  await app.goOffline(false);
  await app.see('Seal the counters');
  assert.equal(await heightOf(app, 'New range hood'), height);

  // Requests for AssetGroupQuery get no answer at all, while others pass on to the route of the
  // context. So the next group must show data that is already there.
  await app.page.route(/graphql/, route =>
    route.request().postDataJSON().operationName === 'AssetGroupQuery' ? undefined : route.fallback(),
  );
  await app.tapText('Laundry');
  await app.tapText('Vacuum Cleaner');
  await app.see('PURCHASE DATE');
});
