/*
 * Creates, renames, sorts and deletes groups, and sorts items, with the mouse and with raw touch
 * events. `holdFirst` stretches a save, so that the journeys can act while it is under way.
 * `seeOrder` reads the order of the cards from their positions on the screen, and `drag` changes
 * it. The journeys compare this order before and after a save, a refusal, a reload or a lost
 * connection.
 */
import assert from 'node:assert/strict';
import { setTimeout as pause } from 'node:timers/promises';
import { type App, journey } from './harness';

/** Holds back the first request of this operation, until the returned function is called. */
async function holdFirst(app: App, operation: string) {
  // The promise below replaces this function at once, because a promise runs its callback
  // immediately. The caller therefore gets the function that really releases the request.
  let letThrough = () => {};
  const held = [new Promise<void>(resolve => (letThrough = resolve))];
  await app.page.route(/graphql/, async route => {
    // `pop` takes the only promise out of the list before waiting for it. A second request of the
    // same operation gets `undefined` and passes without delay, as do all other operations.
    if (route.request().postDataJSON()?.operationName === operation) await held.pop();
    await route.fallback();
  });
  return letThrough;
}

async function drag(app: App, name: string, onto: string) {
  // Hovering waits until the cards have stopped moving.
  await app.control(`Move ${onto}`).hover();
  // Several small moves instead of one jump, as a hand would make them, so that the cards can
  // react on the way.
  await app.control(`Move ${name}`).dragTo(app.control(`Move ${onto}`), { steps: 10 });
}

/** Waits until `names` are the first controls whose labels start with `prefix`, read row by row. */
async function seeOrder(app: App, prefix: string, names: string[]) {
  // Sorts by position, because the order in the document need not be the order that the user sees.
  // Cards at the same height differ by 0 in `y`, so `x` decides: a card at (0, 100) comes before
  // one at (200, 100), and both before one at (0, 300).
  const read = () =>
    app.page.locator(`[aria-label^="${prefix}"]:visible`).evaluateAll(controls =>
      controls
        .map(control => ({ label: control.ariaLabel ?? '', box: control.getBoundingClientRect() }))
        .sort((one, other) => one.box.y - other.box.y || one.box.x - other.box.x)
        .map(({ label }) => label),
    );
  const expected = names.map(name => prefix + name);
  // Looks only at as many controls as there are names. A caller can thus check the first few cards
  // and ignore the rest.
  const first = async () => (await read()).slice(0, names.length);
  // Reads the order up to 150 times with pauses of 100 milliseconds, so for about 15 seconds. The
  // assertion afterwards then reports both lists if they still differ.
  for (let tries = 0; tries < 150 && String(await first()) !== String(expected); tries++) await pause(100);
  assert.deepEqual(await first(), expected);
}
const seeCards = (app: App, ...names: string[]) => seeOrder(app, 'Move ', names);

journey('a group is created, renamed and deleted', { as: 'owner' }, async app => {
  await app.groupCard('Kitchen').hover();
  // The wheel scrolls what is under the mouse. This is why the journey first hovers over a card.
  await app.page.mouse.wheel(0, 500);
  await app.tap('asset-group-add-cyrcle-button');
  await app.tapText('CREATE');
  await app.see('Group Name is required.');
  await app.type('asset-group-create-input-name', 'Attic');
  await app.seeNoMore('Group Name is required.');
  // The group is created, but the app does not learn of it. Tapping CREATE again must not add a
  // second group, which the count of tabs below proves.
  await app.trouble('lost', 'AssetGroupCreate');
  await app.tapText('CREATE');
  await app.dismiss(/^The group was not created/);
  await app.trouble('delay', 'AssetGroupsQuery');
  await app.tapText('CREATE');
  await app.see('MY ATTIC NOTES');
  // The new tab can lie outside the window at first. This waits until the row has scrolled so far
  // that the tab's right edge is visible.
  await app.page.waitForFunction(() => {
    const tab = document.querySelector('[role="tab"][aria-selected="true"]');
    return tab && tab.getBoundingClientRect().right <= window.innerWidth;
  });
  assert.equal(await app.page.getByRole('tab').filter({ hasText: 'Attic' }).count(), 1);
  await app.page.goBack();
  await app.openGroup('Attic');

  await app.tap('asset-edit-group');
  await app.type('Group', '');
  await app.see('Group Name is required.');
  // With an empty name this tap must do nothing. The next line needs the form to be still open.
  await app.tap('asset-group-done-button');
  // The spaces around the name must be removed: the tab is compared with exactly "Loft".
  await app.type('Group', ' Loft ');
  await app.tap('asset-group-done-button');
  await app.see('MY LOFT NOTES');
  assert.equal(await app.page.getByRole('tab', { selected: true }).textContent(), 'Loft');

  await app.tap('asset-edit-group');
  await app.tapText('DELETE GROUP');
  await app.trouble('server-error', 'AssetGroupDelete');
  await app.tapText('DELETE');
  await app.dismiss(/^The group was not deleted/);
  // The question stays open after the failure, so a second tap is enough to try again.
  await app.tapText('DELETE');
  await app.groupCard('Kitchen').waitFor();
  assert.equal(await app.groupCard('Loft').count(), 0);
});

journey('the editor of a deleted group closes, and its updates disappear', { as: 'owner' }, async app => {
  await app.openGroup('Garage');
  await app.tap('asset-edit-group');
  await app.tapText('DELETE GROUP');
  // The backend deletes the group, but the app shows an error. It must then notice that the group
  // is gone, and close the editor instead of leaving the user in it.
  await app.trouble('lost', 'AssetGroupDelete');
  await app.tapText('DELETE');
  await app.dismiss(/^The group was not deleted/);
  await app.groupCard('Kitchen').waitFor();
  await app.groupCard('Garage').waitFor({ state: 'hidden' });

  // While this phone shows the form for a group, another phone deletes the group. Then the user tries to
  // delete or rename the group here.
  async function loseOpened(name: string) {
    await app.openGroup(name);
    await app.tap('asset-edit-group');
    // The group must be on the screen before the other phone deletes it. Otherwise the app could
    // find out while loading, and the form would never appear.
    await app.control('Group').waitFor();
    const id = new URL(app.page.url()).searchParams.get('group');
    await app.askAs('owner', `mutation { assetGroup_delete(id: "${id}") { __typename } }`);
  }
  await loseOpened('Office');
  await app.tapText('DELETE GROUP');
  // The group is already gone, which is what the user wants. So the app goes home without an
  // error.
  await app.tapText('DELETE');
  await app.groupCard('Kitchen').waitFor();
  assert.equal(await app.groupCard('Office').count(), 0);
  await loseOpened('Living Room');
  await app.type('Group', 'Lounge');
  await app.tap('asset-group-done-button');
  // A new name, in contrast, cannot be saved any more. The user must read which name was lost, and
  // why.
  await app.dismiss(/^The name "Lounge" was not saved\. Living Room is no longer there/);
  await app.groupCard('Kitchen').waitFor();
  await app.groupCard('Living Room').waitFor({ state: 'hidden' });

  await app.tapText('New updates since your last visit');
  // Updates about the remaining groups stay in the list, while those of the deleted groups must
  // go.
  await app.see('Past due: Wash the filter');
  await app.seeNoMore('Coming up: Oil the chain');
});

journey('a group that is created late does not open over another screen', { as: 'owner' }, async app => {
  await app.page.goto(`${app.url}/asset-group-create`);
  const letThrough = await holdFirst(app, 'AssetGroupCreate');
  await app.type('asset-group-create-input-name', 'Attic');
  await app.tapText('CREATE');
  // Typing another name while the group is being created must not enable the button again, or a
  // second group could be created.
  await app.type('asset-group-create-input-name', 'Attic room');
  assert.ok(await app.control('asset-group-create-button-create').isDisabled());
  await app.tap('add-anything-close');
  await app.tap('asset-groups-edit');
  // The answer arrives only now, when the user is already on the screen for sorting. The new group
  // has to appear there, and its own screen must not open.
  letThrough();
  await app.control('Move Attic').waitFor();
  assert.match(app.page.url(), /asset-groups-edit/);
});

journey('Back keeps the new order of the items, but not a typed name', { as: 'owner' }, async app => {
  await app.openGroup('Laundry');
  await app.tap('asset-edit-group');
  await seeCards(app, 'Washing Machine', 'Clothes Dryer', 'Vacuum Cleaner');
  await app.type('Group', 'Wash house');
  // Listens for the answer while dragging, because a fast answer could otherwise be missed. The
  // journey goes back only after the new order has been saved.
  await Promise.all([app.answerTo('"AssetUpdate"'), drag(app, 'Vacuum Cleaner', 'Washing Machine')]);
  // Back does not save the form: "Wash house" is dropped. The order is different, because each
  // move is saved at once.
  await app.page.goBack();
  await app.see('MY LAUNDRY NOTES');
  await app.control('asset-edit-group').waitFor();
  assert.match(await app.page.getByLabel('asset-open-item-button').first().innerText(), /Vacuum Cleaner/);

  await app.tap('asset-edit-group');
  await app.see('EDIT LAUNDRY');
  await app.page.reload();
  // The order must outlast a reload, so it cannot come from the memory of the page.
  await seeCards(app, 'Vacuum Cleaner', 'Washing Machine', 'Clothes Dryer');
  assert.deepEqual(app.problems, []);
});

journey('groups go back after a refused move, and stay after a saved one', { as: 'owner' }, async app => {
  await app.tap('asset-groups-edit');
  await app.trouble('graphql-error', 'AssetGroupUpdate', { status: 403 });
  await drag(app, 'Kitchen', 'Garage');
  await app.tapText('OK');
  // The backend refused the move, so the cards must return to their old places.
  await seeCards(app, 'Kitchen', 'Laundry', 'Garage');

  const letThrough = await holdFirst(app, 'AssetGroupUpdate');
  const places: number[] = [];
  app.page.on('request', request => {
    // The quotation marks belong to the search. They make it match the whole name of the
    // operation, not a longer name that contains it.
    if (request.postData()?.includes('"AssetGroupUpdate"'))
      places.push(request.postDataJSON().variables.sortOrder);
  });
  // Moving Kitchen to the place of Garage gives Laundry, Garage, Kitchen. Kitchen is then at index
  // 2, counted from 0.
  await drag(app, 'Kitchen', 'Garage');
  await seeCards(app, 'Laundry', 'Garage', 'Kitchen');
  await drag(app, 'Laundry', 'Kitchen');
  await seeCards(app, 'Garage', 'Kitchen', 'Laundry');
  // The second move is already visible, but has not been sent, because the first save has no
  // answer yet. Sending both at once could let them arrive in the wrong order.
  assert.deepEqual(places, [2]);
  letThrough();
  await app.tap('asset-groups-done-button');
  await seeOrder(app, 'groups-array-element-', ['Garage', 'Kitchen', 'Laundry']);
  // After the release the second save follows. Laundry has moved to the end, so its place is 2 as
  // well.
  assert.deepEqual(places, [2, 2]);

  await app.tap('asset-groups-edit');
  await app.control('Move Kitchen').waitFor();
  await app.page.reload();
  await seeCards(app, 'Garage', 'Kitchen', 'Laundry');

  await app.goOffline();
  // Waits until the app knows that it is offline. Only then does it refuse the move with the
  // message below.
  await app.see('You are offline');
  await drag(app, 'Garage', 'Laundry');
  await app.dismiss(/^It looks like you're offline/);
  await seeCards(app, 'Garage', 'Kitchen', 'Laundry');
});

journey(
  'a second finger does not drag a second card, and a cancelled drag is undone',
  { as: 'owner' },
  async app => {
    const saves: string[] = [];
    app.page.on('request', request => {
      if (request.postData()?.includes('"AssetGroupUpdate"'))
        saves.push(request.postDataJSON().variables.name);
    });
    await app.tap('asset-groups-edit');
    // Two fingers at once need raw touch events, which are sent to the browser through its
    // debugging protocol.
    const screen = await app.context.newCDPSession(app.page);
    async function fingerOn(name: string, id: number) {
      await app.control(`Move ${name}`).hover();
      const handle = await app.control(`Move ${name}`).boundingBox();
      assert.ok(handle);
      // The point lies 25 pixels inside the handle. The `id` tells the browser which finger is
      // which during the moves.
      return { id, x: handle.x + 25, y: handle.y + 25 };
    }
    const fingers = [await fingerOn('Kitchen', 0), await fingerOn('Living Room', 1)];
    await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: fingers });
    for (const finger of fingers)
      for (let step = 0; step < 10; step++) {
        // Each finger moves 10 times by 13 pixels, 130 in all, one finger after the other. Every
        // event lists both fingers, because a missing one would count as lifted.
        finger.x += 13;
        await screen.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: fingers });
      }
    // Kitchen has changed places with Laundry, but Living Room has not moved, although its finger
    // travelled just as far.
    await seeCards(app, 'Laundry', 'Kitchen', 'Garage', 'Living Room', 'Office');
    // The system cancels a touch, for example, when it takes over the gesture. That is not the
    // same as lifting the finger, so the move must not be kept.
    await screen.send('Input.dispatchTouchEvent', { type: 'touchCancel', touchPoints: [] });
    await seeCards(app, 'Kitchen', 'Laundry', 'Garage', 'Living Room', 'Office');

    await Promise.all([app.answerTo('"AssetGroupUpdate"'), drag(app, 'Garage', 'Laundry')]);
    // Checks two things at once: the cancelled drag saved nothing, and dragging still works after
    // it.
    assert.deepEqual(saves, ['Garage']);
  },
);

journey('a swipe scrolls the page except by a handle, and a file is deleted', { as: 'owner' }, async app => {
  // A low window makes the page longer than the screen, so that there is something to scroll.
  await app.page.setViewportSize({ width: 390, height: 568 });
  await app.tap('asset-groups-edit');
  const screen = await app.context.newCDPSession(app.page);
  // The height of this heading serves as a measure for scrolling: it changes when the page moves.
  const top = async () => (await app.text('FILES').boundingBox())?.y ?? 0;
  async function swipeUp(from: { x: number; y: number }) {
    await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [from] });
    // Moves up in 15 steps of 10 pixels, so that the browser can recognise a swipe.
    for (let way = 10; way <= 150; way += 10)
      await screen.send('Input.dispatchTouchEvent', {
        type: 'touchMove',
        touchPoints: [{ x: from.x, y: from.y - way }],
      });
    await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  }
  const handle = await app.control('Move Living Room').boundingBox();
  assert.ok(handle);
  const before = await top();
  await swipeUp({ x: handle.x + 25, y: handle.y + 25 });
  await seeCards(app, 'Living Room', 'Kitchen');
  // The swipe began on a handle, so it moved the card. The page itself must not have scrolled with
  // it.
  assert.equal(await top(), before);
  // This point lies beside and below the handle. From here the same swipe scrolls the page, until
  // the handle of Kitchen is above the upper edge of the window.
  await swipeUp({ x: handle.x + 70, y: handle.y + 100 });
  await app.page.waitForFunction(
    () => (document.querySelector('[aria-label="Move Kitchen"]')?.getBoundingClientRect().y ?? 0) < 0,
  );

  await app.goOffline();
  await app.see('You are offline');
  await app.tap('Delete Roof repair');
  await app.dismiss(/^It looks like you're offline/);
  await app.goOffline(false);
  // The question must survive the failure, so that the user can confirm it once the connection is
  // back.
  await app.see('Are you sure you want to delete Roof repair ?');
  await app.tapText('DELETE');
  await app.seeNoMore('DELETE');
  await app.seeNoMore('Roof repair');
  await app.page.reload();
  // Another file is awaited first. Otherwise the count could be zero because the list has not been
  // loaded yet.
  await app.see('Inspection report');
  assert.equal(await app.text('Roof repair').count(), 0);
});
