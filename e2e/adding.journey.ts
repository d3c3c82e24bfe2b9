/*
 * Adds items in the app in each way it offers: by typing a brand and model, by naming the kind of
 * thing, and by photographing a label. The journeys make requests fail, stay unanswered or come
 * late, and check that each item still arrives once and in the right group. They steer the backend
 * through its `/switches` addresses. Where the screen could deceive, they compare with what the
 * backend has stored.
 */
import assert from 'node:assert/strict';
import { type App, journey } from './harness';

journey(
  'a typed item is identified at once, and the next item is added to the same new group',
  { as: 'owner' },
  async app => {
    await app.tap('home-add-button');
    await app.tap('new-add-screen-enter-manually');
    // The beginning in small letters is enough: "quell" must suggest "Quellbridge", and "qdw" the
    // model "QDW-24T".
    await app.type('add-asset-brand-input', 'quell');
    await app.tapText('Quellbridge');
    await app.tap('add-asset-brand-next');
    await app.type('add-asset-model-input', 'qdw');
    await app.tapText('QDW-24T');
    await app.tap('add-asset-model-next');
    await app.see('Great. We found it!');

    await app.tap('new-add-success-product-name');
    await app.type('PRODUCT NAME', 'Spare dishwasher');
    await app.tap('new-add-success-done-button');
    await app.tap('new-add-success-added-to');
    await app.type('Search', 'Wine cellar');
    // No group matches the search, so the app offers to create one with the searched text as its
    // name.
    await app.tapText('CREATE GROUP');
    await app.see('Wine cellar');
    await app.tap('new-add-success-add-more');

    await app.tap('add-asset-no-brand');
    await app.type('what-is-this-input', 'Ladder');
    await app.tap('what-is-this-finish-btn');
    await app.see('Added!');
    // The group was chosen for the first item only. The ladder must go there without being asked.
    await app.see('Wine cellar');
    await app.tap('new-add-success-done-button');

    await app.see('Spare dishwasher');
    await app.see('Ladder');
    await app.page.goBack();
    await app.see('12 Alder Lane');
    assert.deepEqual(app.problems, []);
  },
);

/**
 * Another phone adds a lamp to the group in which this phone has just failed to create an item. The retry
 * must still create the item, and not mistake the lamp for it.
 */
async function addLamp(app: App) {
  // The mutation needs the group's id, which the test knows only by asking the backend for the
  // group's name.
  const { me } = await app.askAs('owner', '{ me { property { assetGroups { uuid name } } } }');
  const groups: { uuid: string; name: string }[] = me.property.assetGroups;
  const group = groups.find(({ name }) => name === 'Everything Else')?.uuid;
  await app.askAs(
    'owner',
    `mutation { asset_create(assetGroupId: "${group}", tagName: "Lamp") { __typename } }`,
  );
}

journey('a photographed label is identified, takes longer, or is rejected', { as: 'owner' }, async app => {
  // One course for each photo, in the order of the outcomes in the loop below.
  await app.backend('POST', '/switches/labels', { courses: ['found', 'slow', 'rejected'] });
  await app.tap('home-add-button');
  await app.tap('new-add-screen-take-photo');
  // Hits only the first attempt to create an item, so only the first round of the loop sees the
  // error.
  await app.trouble('dropped', 'asset_create');

  for (const outcome of ['Great. We found it!', "Thanks. We're on it!", 'We need some help with your item']) {
    await app.page.locator('video').waitFor();
    await app.tap('camera-take-photo-button');
    // Replaces the page's clock before the photo is used. The app's timer then starts on the
    // replaced clock, and `fastForward` can move it.
    await app.page.clock.install();
    await app.tap('global-modal-button-use');
    if (outcome === 'Great. We found it!') {
      await app.see('Something went wrong.');
      await addLamp(app);
      // The failed request was intended. Emptying the list in place keeps the same array in use,
      // so the last check finds only problems that come after this point.
      app.problems.length = 0;
      await app.tap('error-retry-button');
    }
    // After six seconds, the app asks the backend whether the label has been read. To save this time, the
    // test moves the clocks of both the backend and the app forward.
    await app.control('new-add-success-view-item').waitFor();
    // 0.1 minutes are the 6000 milliseconds of the next line. The backend's clock goes first, so
    // that the label's result is ready when the app asks for it.
    await app.backend('POST', '/switches/clock', { minutes: 0.1 });
    await app.page.clock.fastForward(6000);
    await app.see(outcome);
    await app.tap('new-add-success-add-more');
  }
  await app.page.locator('video').waitFor();
  assert.deepEqual(app.problems, []);
});

journey(
  'an item typed offline is added when the connection is back',
  { as: 'owner', edition: 'rendo' },
  async app => {
    await app.tap('home-add-button');
    await app.tap('new-add-screen-enter-manually');
    // The connection is lost after the form has opened. Brand and model must be accepted without
    // suggestions from the backend.
    await app.goOffline();
    await app.type('add-asset-brand-input', 'Wrenmoor');
    await app.tap('add-asset-brand-next');
    await app.type('add-asset-model-input', 'WM3200');
    await app.tap('add-asset-model-next');
    await app.see('No Connection?');

    await app.goOffline(false);
    await app.tapText('TRY AGAIN');
    await app.see('Great. We found it!');
    await app.tap('new-add-success-view-item');
    await app.page.waitForURL(/asset\?/);
    await app.see('WM3200');
    // Going back from the new item must lead through its group to the home, and not into the
    // finished form.
    await app.page.goBack();
    await app.page.waitForURL(/asset-group/);
    await app.page.goBack();
    await app.see('MY STUFF');
  },
);

journey('a group accepts new items while the outline of all homes is missing', { as: 'owner' }, async app => {
  const outline = 'ChangeParentScreenQuery';
  await app.openItem('Kitchen', 'Kitchen Fridge');
  // The query gets no answer at all, which is harder to notice than an error. The high number
  // covers every repetition during the journey.
  await app.trouble('silent', outline, { times: 99 });
  const asked = app.watchRequests(outline);
  // The reloads empty the app's memory, so that the outline from before the fault cannot help.
  await app.page.reload();
  await app.see('MY PURCHASE DETAILS');
  await app.page.goBack();
  await app.page.reload();
  await app.see('Kitchen Fridge');
  await app.tap('asset-group-add-button');
  await app.tap('new-add-screen-enter-manually');
  await app.control('add-asset-no-brand').waitFor();
  // Two reloads, two requests: opening the screens for adding an item must neither wait for the
  // outline nor keep asking for it.
  assert.equal(asked.length, 2);

  for (const kind of ['Ladder', 'Rake']) {
    await app.tap('add-asset-no-brand');
    await app.type('what-is-this-input', kind);
    await app.tap('what-is-this-finish-btn');
    await app.see('Added!');
    await app.tap('new-add-success-added-to');
    await app.tapText('Garage');
    await app.tap('new-add-success-add-more');
  }
  const { me } = await app.askAs('owner', '{ me { property { assetGroups { name assets { tagName } } } } }');
  const groups: { name: string; assets: { tagName: string }[] }[] = me.property.assetGroups;
  const garage = groups.find(({ name }) => name === 'Garage')?.assets.map(({ tagName }) => tagName);
  // Compares only the last two items, because the group may contain others. This also checks that
  // they were added in the order of typing.
  assert.deepEqual(garage?.slice(-2), ['Ladder', 'Rake']);
});
