/** Different homes have groups of the same name. A record must stay in its home, whichever home is shown. */
import assert from 'node:assert/strict';
import { type App, journey } from './harness';

/**
 * Must match the fields that `homes` asks for. The query is a string, so the compiler does not
 * notice a difference.
 */
interface Home {
  id: string;
  nickname: string;
  assetGroups: { id: string; name: string; assets: { uuid: string; tagName: string | null }[] }[];
}

/**
 * Asks the backend and not the screen, so the journeys can compare what is stored with what the
 * app shows.
 */
async function homes(app: App): Promise<Home[]> {
  const home = 'id nickname assetGroups { id name assets { uuid tagName } }';
  const { me } = await app.askAs('owner', `{ me { propertyRights { property { ${home} } } } }`);
  return me.propertyRights.map(({ property }: { property: Home }) => property);
}
/**
 * Gives undefined once the home is deleted, and asks the backend again on each call. Keep the
 * result if the id is needed after a change.
 */
const homeNamed = async (app: App, name: string) =>
  (await homes(app)).find(({ nickname }) => nickname === name);
/**
 * Lists the group's name once per matching item. Two ladders in the Living Room give that name
 * twice, so a comparison with `['Living Room']` also proves that a retry has not added a second
 * ladder. A missing home gives an empty list.
 */
const roomsOf = (home: Home | undefined, kind: string) =>
  (home?.assetGroups ?? []).flatMap(({ name, assets }) =>
    assets.filter(({ tagName }) => tagName === kind).map(() => name),
  );

journey('an item of another home is moved there, and its group deleted there', { as: 'owner' }, async app => {
  await app.see('12 Alder Lane');
  const kitchen = (await homeNamed(app, 'Lake Cabin'))?.assetGroups.find(({ name }) => name === 'Kitchen');
  // The first item is moved away and the second deleted, so the two ways of changing an item of a
  // home that is not selected are both covered before the group itself is deleted.
  const [fridge, other] = kitchen?.assets ?? [];
  await app.page.goto(`${app.url}/?asset=${fridge?.uuid}`);
  await app.tap('asset-edit-button');
  await app.tapText('Kitchen');
  await app.tapText('Mechanical');
  await app.tapText('DONE');
  // Tapping DONE does not mean that the backend has the change yet, so this asks again until the
  // item's kind is listed under Mechanical.
  await app.untilHeld(
    () => homeNamed(app, 'Lake Cabin'),
    cabin => roomsOf(cabin, fridge?.tagName ?? '').includes('Mechanical'),
  );

  await app.page.goto(`${app.url}/?asset=${other?.uuid}`);
  await app.tap('open-asset-menu');
  await app.tapText('DELETE');
  await app.tapText('DELETE');
  await app.see('LAKE CABIN');
  await app.tap('asset-edit-group');
  await app.see('EDIT KITCHEN');
  await app.tap('asset-delete-group');
  // Alder Lane has a Kitchen too, so the prompt must name the home as well as the group.
  await app.see(/^LAKE CABIN \/ Kitchen\s+Any items/);
  await app.tapText('DELETE');
  await app.see('12 Alder Lane');
  const [cabin, lane] = [await homeNamed(app, 'Lake Cabin'), await homeNamed(app, 'Alder Lane')];
  const hasKitchen = (home: Home | undefined) => home?.assetGroups.some(({ name }) => name === 'Kitchen');
  // The comparison is strict: a home that is missing altogether gives undefined, which equals
  // neither false nor true, and the journey fails.
  assert.deepEqual([hasKitchen(cabin), hasKitchen(lane)], [false, true]);
});

journey('a new item can be added to another home when its home is deleted', { as: 'owner' }, async app => {
  await app.openFromDrawer('Switch Properties');
  await app.tapText(/lake cabin/i);
  await app.openGroup('Garage');
  await app.tap('asset-group-add-button');
  await app.tap('new-add-screen-enter-manually');
  await app.tap('add-asset-no-brand');
  await app.type('what-is-this-input', 'Ladder');
  const cabin = await homeNamed(app, 'Lake Cabin');
  // The home disappears after the user has filled in the form for its Garage, but before the item
  // is saved.
  await app.askAs('owner', `mutation { property_delete(id: "${cabin?.id}") { __typename } }`);
  await app.tap('what-is-this-finish-btn');
  await app.dismiss(/^Lake Cabin is no longer one of your homes\. Alder Lane is shown now\./);
  await app.tap('new-add-success-added-to');
  // The Garage that was chosen went with its home. The user picks a group of the home that is
  // shown now, and the retry must add the ladder there.
  await app.tapText('Living Room');
  await app.tap('error-retry-button');
  await app.see('Added!');
  assert.deepEqual(roomsOf(await homeNamed(app, 'Alder Lane'), 'Ladder'), ['Living Room']);
});

journey('after the loss of a home, new records can be added to the next one', { as: 'owner' }, async app => {
  // The journey loses three homes in a row, so it needs enough of them to have a next one after
  // each loss.
  for (const nickname of ['Hut', 'Loft'])
    await app.askAs(
      'owner',
      `mutation { property_create(nickname: "${nickname}", address: {}) { __typename } }`,
    );
  await app.page.reload();
  await app.openItem('Kitchen', 'Kitchen Fridge');
  // Shared with `lose`, which reads the home to delete from here and then stores the name of the
  // home that the app shows instead. Calls of `lose` therefore depend on their order.
  let shown = 'Alder Lane';
  /**
   * Another phone deletes the home that is shown. Then the user taps `button` to save something in this home.
   * The app must report that the home was deleted, and end the message with `advice`.
   */
  async function lose(button: string, advice: string) {
    const home = await homeNamed(app, shown);
    await app.askAs('owner', `mutation { property_delete(id: "${home?.id}") { __typename } }`);
    await app.tap(button);
    // `advice` becomes part of the pattern. With '$' the message must end after "is shown now.",
    // so no advice may follow. The group in brackets catches the name of the next home: "Hut is
    // shown now." gives "Hut".
    const message = new RegExp(`${shown} is no longer one of your homes\\. (.+) is shown now\\.${advice}`);
    await app.see(message);
    shown = message.exec((await app.text(message).textContent()) ?? '')?.[1] ?? '';
    await app.tapText('OK');
  }

  await app.tap('purchase-details-edit-btn');
  await lose('purchase-data-main-submit-btn', '$');
  // The edited item was in the deleted home. So its screens close, and the app shows the home screen.
  await app.at('/');

  await app.tap('home-add-button');
  await app.tapText('SERVICE PROVIDER');
  await app.type('service-provider-edit-input-company-name', 'Pipeworks');
  await lose('service-provider-update-button', ' Tap ADD to add the service provider to');
  // The form stays open with its text after the message, and a second tap saves the provider in
  // the next home.
  await app.tap('service-provider-update-button');
  await app.at('/');
  await app.openFromDrawer('Service Providers');
  await app.see('Pipeworks');
  await app.back();

  await app.tap('home-add-button');
  await app.tapText('TASK');
  await app.type('edit-file-input-title', 'Sweep');
  await lose('task-edit-create', ' Tap SAVE to add the task to');
  await app.tap('task-edit-create');
  await app.see('TASK DUE FOR');
  await app.see(shown);
});

journey('the loss of groups, items and homes is reported', { as: 'owner' }, async app => {
  const lane = await homeNamed(app, 'Alder Lane');
  const garage = lane?.assetGroups.find(({ name }) => name === 'Garage');
  await app.openGroup('Garage');
  await app.tap('asset-group-add-button');
  await app.tap('new-add-screen-enter-manually');
  await app.tap('add-asset-no-brand');
  await app.type('what-is-this-input', 'Ladder');
  // The backend gets the request but its answer is lost, so the app cannot tell whether the ladder
  // exists.
  await app.trouble('lost', 'asset_create');
  await app.tap('what-is-this-finish-btn');
  await app.see('Something went wrong.');
  await app.askAs('owner', `mutation { assetGroup_delete(id: "${garage?.id}") { __typename } }`);
  await app.tap('error-retry-button');
  await app.dismiss(/^Garage is no longer there/);
  await app.tap('new-add-success-added-to');
  await app.tapText('Living Room');
  await app.tap('error-retry-button');
  await app.see('Added!');
  assert.deepEqual(roomsOf(await homeNamed(app, 'Alder Lane'), 'Ladder'), ['Living Room']);

  const rooms = (await homeNamed(app, 'Alder Lane'))?.assetGroups ?? [];
  const ladder = rooms.flatMap(({ assets }) => assets).find(({ tagName }) => tagName === 'Ladder');
  await app.askAs('owner', `mutation { asset_delete(id: "${ladder?.uuid}") { __typename } }`);
  await app.tap('new-add-success-product-name');
  await app.type('PRODUCT NAME', 'Long ladder');
  await app.page.keyboard.press('Enter');
  await app.tap('new-add-success-done-button');
  // The name was changed after another phone had deleted the item. The message must use the new
  // name, which the user has just typed.
  await app.dismiss(/Long ladder is no longer there/);
  await app.at('/');

  // The search also finds records of Lake Cabin, a home that is not selected. Another phone deletes an item
  // of Lake Cabin, and later the whole home.
  await app.openFromDrawer('Search');
  await app.tap('All Properties');
  await app.type('Search', 'Chainsaw');
  await app.see('Chainsaw');
  const shed = (await homeNamed(app, 'Lake Cabin'))?.assetGroups.find(({ name }) => name === 'Garage');
  // Relies on the chainsaw being the first item in the Garage of Lake Cabin.
  await app.askAs('owner', `mutation { asset_delete(id: "${shed?.assets[0]?.uuid}") { __typename } }`);
  await app.tapText('Chainsaw');
  await app.dismiss('Chainsaw is no longer there.');
  await app.at('/files');
  await app.see('Nothing was found.');
  await app.type('Search', 'Drain the pipes');
  await app.tapText('Drain the pipes before the frost');
  await app.see('TASK DUE FOR');
  const cabin = await homeNamed(app, 'Lake Cabin');
  await app.askAs('owner', `mutation { property_delete(id: "${cabin?.id}") { __typename } }`);
  await app.tap('complete_button');
  await app.tap('prompt-modal-button-submit');
  await app.dismiss('Lake Cabin is no longer one of your homes.');
  await app.at('/files');
});
