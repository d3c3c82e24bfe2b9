/*
 * Drives the app through creating homes, groups and items while chosen requests stay unanswered,
 * lose their answers or are dropped. A disturbance is armed before the tap that sends the request
 * it names. The screen shows when a step is over, and then household asks the backend what it has
 * stored, so the assertions rest on records and not on what the app displays.
 */
import assert from 'node:assert/strict';
import { type App, journey } from './harness';

interface Home {
  nickname: string;
  assetGroups: { name: string; assets: { tagName: string | null }[] }[];
}

/** Lists the stored homes, groups and items. An item is listed as "home / group / kind of item". */
async function household(app: App): Promise<string[]> {
  const { me } = await app.askAs(
    'owner',
    '{ me { propertyRights { property { nickname assetGroups { name assets { tagName } } } } } }',
  );
  const rights: { property: Home }[] = me.propertyRights;
  // A home "Studio" whose group "Darkroom" holds two easels gives "Studio", "Studio / Darkroom"
  // and twice "Studio / Darkroom / Easel". Equal lines are kept, because they reveal an item that
  // was created twice.
  return rights.flatMap(({ property: { nickname, assetGroups } }) => [
    nickname,
    ...assetGroups.flatMap(({ name, assets }) => [
      `${nickname} / ${name}`,
      ...assets.map(({ tagName }) => `${nickname} / ${name} / ${tagName}`),
    ]),
  ]);
}
/**
 * Matches the end of the line, so "Studio" finds the home itself but not "Studio / Darkroom".
 */
const ending = async (app: App, end: string) => (await household(app)).filter(line => line.endsWith(end));

/**
 * Returns right after the last tap, without waiting for the save, so a caller can expect either
 * success or an error.
 */
async function addItem(app: App, kind: string) {
  await app.tap('home-add-button');
  await app.tap('new-add-screen-enter-manually');
  await app.tap('add-asset-no-brand');
  await app.type('what-is-this-input', kind);
  await app.tap('what-is-this-finish-btn');
}

journey('an item added while the selected home loads belongs to that home', { as: 'owner' }, async app => {
  await app.openFromDrawer('Switch Properties');
  await app.trouble('silent', 'query PropertyQuery');
  await app.tapText(/lake cabin/i);

  await addItem(app, 'Canoe');
  await app.see('Added!');
  // Two canoes would be joined by a comma, which the pattern excludes, and no canoe gives an empty
  // text, which fails too.
  assert.match((await ending(app, 'Canoe')).join(), /^Lake Cabin \/ [^,]+$/i);

  await app.tap('new-add-success-added-to');
  await app.type('Search', 'Boathouse');
  await app.tapText('CREATE GROUP');
  await app.tap('new-add-success-done-button');
  await app.page.waitForURL(/asset-group/);
  await app.see('Canoe');
  assert.match((await ending(app, 'Canoe')).join(), /^Lake Cabin \/ Boathouse \/ Canoe$/i);
});

journey('a home, an item and a group with lost answers are created only once', { as: 'owner' }, async app => {
  await app.openFromDrawer('Add Property');
  await app.type('property-zipcode-input', '80302');
  await app.tap('welcome-zipcode-result-Boulder');
  await app.trouble('lost', 'property_create');
  await app.tap('create-property-btn');
  // The home is stored although the app reports a failure. The second attempt has a new nickname
  // and must end in one home, called Studio.
  await app.dismiss(/was not created/);
  await app.type('property-nickname-input', 'Studio');
  await app.tap('create-property-btn');
  await app.see('MY STUFF');

  await app.trouble('lost', 'asset_create');
  await addItem(app, 'Easel');
  await app.see('Something went wrong.');
  // Nothing is tapped after the reload, so the app itself has to complete the addition.
  await app.page.reload();
  await app.see('Added!');

  await app.tap('new-add-success-added-to');
  await app.type('Search', 'Dark room');
  await app.trouble('lost', 'assetGroup_create');
  await app.tapText('CREATE GROUP');
  await app.dismiss(/was not created/);
  await app.type('Search', 'Darkroom');
  await app.tapText('CREATE GROUP');
  await app.tap('new-add-success-add-more');

  // The user adds a second easel, but the request does not reach the backend. The retry must create the
  // second easel, and not mistake the first one for it.
  await app.trouble('dropped', 'asset_create');
  await app.tap('add-asset-no-brand');
  await app.type('what-is-this-input', 'Easel');
  await app.tap('what-is-this-finish-btn');
  await app.tap('error-retry-button');
  await app.see('Added!');

  assert.deepEqual(await ending(app, 'Studio'), ['Studio']);
  assert.deepEqual(await ending(app, 'MY HOME IN BOULDER'), []);
  assert.deepEqual(await ending(app, 'Darkroom'), ['Studio / Darkroom']);
  // One line would mean that the retry took the first easel for the second, three that an easel
  // was created twice.
  assert.deepEqual(await ending(app, 'Easel'), ['Studio / Darkroom / Easel', 'Studio / Darkroom / Easel']);
});

journey('a group whose creation is never answered does not delay the next', { as: 'owner' }, async app => {
  await addItem(app, 'Canoe');
  await app.see('Added!');
  const createRoom = async (name: string) => {
    await app.tap('new-add-success-added-to');
    await app.type('Search', name);
    await app.tapText('CREATE GROUP');
  };
  await app.trouble('silent', 'assetGroup_create');
  await createRoom('Boathouse');
  // The user leaves the first group while its request is still open. If the app waited for that
  // answer, Sauna would never be created.
  await app.tap('add-to-close');

  await createRoom('Sauna');
  await app.tap('new-add-success-done-button');
  await app.page.waitForURL(/asset-group/);
  await app.see('Canoe');
  assert.match((await ending(app, 'Canoe')).join(), /\/ Sauna \/ Canoe$/);
});
