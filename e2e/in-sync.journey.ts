/** If a record changes, all screens that show the record must show the change, without a reload. */
import assert from 'node:assert/strict';
import { type App, journey } from './harness';

/**
 * Finds the cards of items by a part of their text, in lists where several cards share one control
 * name.
 */
const card = (app: App, name: string) => app.control('asset-open-item-button').filter({ hasText: name });

journey('the home and a task show the changes to an item', { as: 'owner' }, async app => {
  await app.see('1 RECALLED PRODUCT');
  await app.openItem('Laundry', 'Clothes Dryer');
  await app.tap('asset-edit-button');
  await app.type('edit-item-input-model-number', 'ZZ9');
  await app.tapText('DONE');
  await app.tapText(/It was the wrong product/);
  await app.tapText('CONFIRM');
  await app.see('ZZ9');
  await app.back();
  await app.back();
  await app.see('MY STUFF');
  // The model number was corrected on the item's screen. The home was loaded before that, so its
  // recall notice must go without a reload.
  await app.seeNoMore('1 RECALLED PRODUCT');

  await app.openFromDrawer('Tasks');
  await app.type('Search', 'vacuum behind');
  await app.tapText('Vacuum behind the fridge');
  await app.see('TASK DUE FOR');
  // Another phone moves the item to a new group. The screen of the item's task must stay open.
  const { me } = await app.askAs(
    'owner',
    '{ me { property { id assetGroups { assets { id nickname } } } } }',
  );
  // The items are nested in their groups, so they are joined into one list to find the fridge
  // without knowing its group.
  const items = me.property.assetGroups.flatMap(({ assets }: { assets: { nickname: string }[] }) => assets);
  const fridge = items.find(({ nickname }: { nickname: string }) => nickname === 'Kitchen Fridge');
  const cellar = `assetGroup_create(propertyId: "${me.property.id}", name: "Cellar") { assetGroup { id } }`;
  // The group must exist before the move, because the move needs the id that this answer returns.
  const { assetGroup_create: made } = await app.askAs('owner', `mutation { ${cellar} }`);
  const toCellar = `asset_update(id: "${fridge.id}", assetGroupId: "${made.assetGroup.id}")`;
  await app.askAs('owner', `mutation { ${toCellar} { __typename } }`);
  // The task's screen was loaded before the move, and its link to the item must still work. The
  // new name is then given here, on this phone.
  await app.tapText('Kitchen Fridge');
  await app.tap('asset-edit-button');
  await app.type('edit-item-input-display-name', 'Cellar Fridge');
  await app.tapText('DONE');
  // Going back waits until the form has closed, so that the back button acts on the item's screen
  // and not on the form.
  await app.seeNoMore('DONE');
  await app.back();
  // Back must lead to the same task, which now shows the name given a moment ago.
  await app.see('TASK DUE FOR');
  await app.see('Cellar Fridge');
  assert.deepEqual(app.problems, []);
});

journey('an item that moves to another home is still found among all homes', { as: 'owner' }, async app => {
  await app.openFromDrawer('Search');
  await app.tap('All Properties');
  await app.type('Search', 'Morning Coffee');
  await card(app, 'Morning Coffee').click();
  await app.tap('open-asset-menu');
  await app.tap('click-asset-menu-move');
  await app.tap('Close Alder Lane');
  await app.tap('Open Lake Cabin');
  const home = '{ me { propertyRights { property { nickname assetGroups { id name } } } } }';
  const { me } = await app.askAs('owner', home);
  const cabin = me.propertyRights.find(
    ({ property }: { property: { nickname: string } }) => property.nickname === 'Lake Cabin',
  );
  const garage = cabin.property.assetGroups.find(({ name }: { name: string }) => name === 'Garage');
  // The list of groups is already open when Garage is deleted, so the app still offers a target
  // that the backend no longer has.
  await app.askAs('owner', `mutation { assetGroup_delete(id: "${garage.id}") { __typename } }`);
  await app.tapText('GARAGE');
  await app.tapText('MOVE');
  // The first move must fail with a message, and the list must then drop Garage. The second move,
  // to Kitchen, shows that the screen remains usable after the failure.
  await app.dismiss('Uh Oh!');
  await app.seeNoMore('GARAGE');
  await app.tapText('KITCHEN');
  await app.tapText('MOVE');
  await app.tapText('OK');
  await app.tap('add-anything-close');
  await app.back();
  // The search for all homes was left open during the move. The item has changed homes, so its
  // card must still be among the results.
  await card(app, 'Morning Coffee').waitFor();
});

journey('a search that stays open finds records added in the meantime', { as: 'owner' }, async app => {
  await app.openFromDrawer('Search');
  // This first search gives the app an empty answer for 'Zoltan'. The same words are searched
  // again at the end, when that answer is out of date.
  await app.type('Search', 'Zoltan');
  await app.see('Nothing was found.');
  await app.type('Search', '');
  await app.tapText('Service Providers');
  await app.tap('service-provider-add-button');
  await app.type('service-provider-edit-input-first-name', 'Zoltan');
  await app.tap('service-provider-update-button');
  await app.see('Zoltan');
  await app.back();

  await app.tapText('My Items');
  // 'Theremin' is searched before the item exists, for the same reason as 'Zoltan' above.
  await app.type('Search', 'Theremin');
  await app.tap('asset-add-item-button');
  await app.tap('new-add-screen-enter-manually');
  await app.tap('add-asset-no-brand');
  await app.type('what-is-this-input', 'Theremin');
  await app.tap('what-is-this-finish-btn');
  await app.tap('new-add-success-done-button');
  await app.at('/asset-group');
  // The back button of a group always leads to the home screen. The browser's Back returns to the list.
  await app.page.goBack();
  // This confirms that Back reached the list that was left open, and not a newly opened search,
  // before the two words are tried again.
  await app.at('/files-contents');
  await app.back();
  await app.type('Search', 'Zoltan');
  await app.see('Zoltan');
  await app.type('Search', 'Theremin');
  await card(app, 'Theremin').waitFor();
});

journey('a read-only member sees a warning, and leaves a deleted home', { as: 'reader' }, async app => {
  await app.see('1 RECALLED PRODUCT');
  await app.openGroup('Kitchen');
  await app.see('MY KITCHEN TASKS');
  await app.tap('asset-group-add-button');
  await app.tapText('TASK');
  await app.control('edit-file-input-title').waitFor();
  // The form does open for a reader. The warning is what tells them that they cannot save.
  await app.see(/^You can look at this property, but not change it/);
  await app.back();
  const { me } = await app.askAs('owner', '{ me { property { id } } }');
  // The owner deletes the home while the reader is looking at one of its groups. The next tap must
  // lead to the start screen for people without a home, not to an error.
  await app.askAs('owner', `mutation { property_delete(id: "${me.property.id}") { __typename } }`);
  await app.tapText('Kitchen Fridge');
  await app.see(/setting up your first property/);
});

journey('changes made while the app was in the background close no form', { as: 'new' }, async app => {
  await app.tap('welcome-start-button');
  await app.type('property-city-input', 'Boulder');
  // While the app is away, the person is invited to a home and the invitation is accepted. On
  // return the account has a home, which could replace the form for creating one.
  await app.away(0, async () => {
    const { me } = await app.askAs('owner', '{ me { property { id } } }');
    const invitation = `propertyId: "${me.property.id}", shareType: full_access, email: "new@example.test"`;
    await app.askAs('owner', `mutation { propertyAccess_create(${invitation}) { __typename } }`);
    await app.backend('POST', '/switches/accept-invitation', { email: 'new@example.test' });
  });
  // The typed city shows that the form was neither closed nor rebuilt. Only after leaving it does
  // the shared home appear.
  assert.equal(await app.control('property-city-input').inputValue(), 'Boulder');
  await app.page.goBack();
  await app.see('1 RECALLED PRODUCT');

  await app.openGroup('Kitchen');
  await app.tap('asset-edit-group');
  // The recall happens first and the connection is cut second, so the app comes back to the open
  // form without a way to load the news.
  await app.away(8, async () => {
    await app.backend('POST', '/switches/recall', { item: 'Kitchen Fridge' });
    await app.goOffline();
  });
  await app.goOffline(false);
  await app.tap('asset-group-done-button');
  await app.back();
  // The count rises from 1 to 2 although the recall was missed on return, so the app must have
  // caught up after the connection came back.
  await app.see('2 RECALLED PRODUCTS');
});

journey('records deleted or moved on another phone are updated here', { as: 'owner' }, async app => {
  // The aliases give files, providers, tasks and rooms the same two fields, id and name, so that
  // one find function serves them all. The ids are read once, before the first deletion, and so
  // remain at hand for records that are gone later.
  const { me } = await app.askAs(
    'owner',
    `{ me { property {
      files: contents { id name: title }
      providers: serviceProviders { id name: firstName }
      tasks: timeline { id: uuid name: title asset { uuid } }
      rooms: assetGroups { id: uuid name items: assets { id name: nickname } files: contents { id name: title } }
    } } }`,
  );
  const { files, providers, tasks, rooms } = me.property;
  // The name must be one that existed at the start. For an unknown name the result is undefined,
  // and the mutation would carry that word as its id.
  const find = (list: { id: string; name: string }[], name: string) => list.find(one => one.name === name);
  // GraphQL demands a selection of fields on a result that is an object. __typename meets that for
  // each of these mutations.
  const changeElsewhere = (mutation: string) => app.askAs('owner', `mutation { ${mutation} { __typename } }`);
  const confirm = () => app.tap('prompt-modal-button-submit');

  await app.openItem('Kitchen', 'Morning Coffee');
  const kitchen = rooms.find((room: { name: string }) => room.name === 'Kitchen');
  await changeElsewhere(`asset_delete(id: "${find(kitchen.items, 'Morning Coffee')?.id}")`);
  // The item is already gone when this phone deletes it. The person wanted just that, so the
  // journey expects the group without the item and no message to dismiss.
  await app.tap('open-asset-menu');
  await app.tap('click-asset-menu-delete');
  await confirm();
  await app.see('Stove');
  await card(app, 'Morning Coffee').waitFor({ state: 'hidden' });

  await app.tapText("Grandma's toaster");
  await app.tap('asset-edit-button');
  await changeElsewhere(`asset_delete(id: "${find(kitchen.items, "Grandma's toaster")?.id}")`);
  await app.type('edit-item-input-display-name', 'Toaster');
  await app.tapText('DONE');
  // A save is different from a deletion, because typed text is lost, so a message is due. It uses
  // the name the item had, not the 'Toaster' just typed.
  await app.dismiss(/Grandma's toaster is no longer there/);
  await app.see('Stove');
  await app.seeNoMore("Grandma's toaster");

  // This phone has never opened the next item. So it has not loaded the item's details when another phone
  // deletes the item.
  await changeElsewhere(`asset_delete(id: "${find(kitchen.items, 'New range hood')?.id}")`);
  await app.tapText('New range hood');
  await app.dismiss('New range hood is no longer there.');
  await app.see('Stove');
  await app.seeNoMore('New range hood');
  await changeElsewhere(`assetGroup_delete(id: "${find(rooms, 'Pool')?.id}")`);
  await app.back();
  // The home still shows the card of the deleted group. Opening it must give the reason and remove
  // the card.
  await app.openGroup('Pool');
  await app.dismiss('Pool is no longer there.');
  await app.groupCard('Pool').waitFor({ state: 'hidden' });
  await app.openGroup('Kitchen');

  // While the app is in the background, another phone deletes the item that the user is editing. When the
  // user returns, the form must close, and a message must give the reason.
  await app.tapText('Microwave');
  await app.tap('asset-edit-button');
  await app.type('edit-item-input-display-name', 'Small oven');
  // The address of the open form holds the item's id, so it need not be looked up in the list read
  // at the start.
  const microwave = new URL(app.page.url()).searchParams.get('id');
  await app.away(1, () => changeElsewhere(`asset_delete(id: "${microwave}")`));
  await app.dismiss('Microwave is no longer there.');
  await app.see('Stove');

  await app.tapText('Materials');
  await app.tap('asset-edit-button');
  await changeElsewhere(`content_delete(id: "${find(kitchen.files, 'Materials')?.id}")`);
  await app.type('edit-file-input-title', 'Stone');
  await app.tap('files-update-button');
  await app.dismiss(/"Materials" is no longer there/);
  await app.see('Stove');
  await app.seeNoMore('Materials');
  await app.back();

  await app.openFromDrawer('Search');
  await app.type('Search', 'Front of the house');
  await app.tapText('Front of the house');
  await app.tap('asset-edit-button');
  await changeElsewhere(`content_delete(id: "${find(files, 'Front of the house')?.id}")`);
  // As with the item above, deleting a file that is already gone must end like a normal deletion:
  // the search simply finds it no more.
  await app.tap('files-delete-button');
  await confirm();
  await app.see('Nothing was found.');

  await app.type('Search', 'The garden in June');
  await app.see('The garden in June');
  await changeElsewhere(`content_delete(id: "${find(files, 'The garden in June')?.id}")`);
  await app.tapText('The garden in June');
  await app.dismiss('"The garden in June" is no longer there.');

  await app.type('Search', 'okafor');
  await app.tapText('Tom Okafor');
  await app.tap('service-provider-button-edit');
  await app.type('service-provider-edit-input-first-name', 'Thomas');
  // The deletion falls between typing and saving, so the form is still open and the save is the
  // first to learn of it.
  await changeElsewhere(`serviceProvider_delete(id: "${find(providers, 'Tom')?.id}")`);
  await app.tap('service-provider-update-button');
  // Only this message may appear. A second one would cover the search, which is used next.
  await app.dismiss(/was not saved\. Tom Okafor is no longer there\.$/);

  await app.type('Search', 'vacuum behind');
  const task = tasks.find(({ name }: { name: string }) => name === 'Vacuum behind the fridge');
  // One mutation changes both the title and the group, while the list on this phone still shows
  // the old title. Tapping that old title must open the task as it is now.
  await changeElsewhere(
    `task_edit(assetId: "${task.asset.uuid}", newGroupId: "${find(rooms, 'Garage')?.id}",
      task: { uuid: "${task.id}", title: "Vacuum behind the shelf" })`,
  );
  await app.tapText('Vacuum behind the fridge');
  await app.see('Vacuum behind the shelf');
  await app.see('Garage');
  await app.back();
  // The group has to be Garage here, because the mutation above moved the task there.
  await changeElsewhere(`task_delete(groupId: "${find(rooms, 'Garage')?.id}", taskId: "${task.id}")`);
  await app.tapText('Vacuum behind the shelf');
  await app.dismiss('"Vacuum behind the shelf" is no longer there.');
});
