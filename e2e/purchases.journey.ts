/*
 * Edits the purchase details and warranties of items, follows the links on an item's screen and
 * moves items between groups and homes. Most of the journeys delay, fail or lose the answer to a
 * save with `trouble`, and go on using the app meanwhile. They then check that typed values
 * survive, that a late answer does not undo newer input, and that the screens agree with the
 * backend. A wait for visible text comes before checks that something is absent.
 */
import assert from 'node:assert/strict';
import { type App, journey, type Trouble } from './harness';

/**
 * Builds the label of a field or row: 'store-name' gives 'purchase-details-edit-store-name-input'.
 */
const field = (name: string) => `purchase-details-edit-${name}-input`;
/**
 * Takes the digits as month, day and year: '03072021' is shown as MARCH 7, 2021. The date field
 * must already be open, and only one may be on the page, because Playwright refuses to fill
 * several matches.
 */
const typeDate = (app: App, date: string) => app.page.getByPlaceholder('ENTER DATE').fill(date);
/**
 * Disturbs only the request that saves an item, so other requests still work. Set it up just
 * before the tap that saves.
 */
const trouble = (app: App, kind: Trouble, milliseconds = 1500) =>
  app.trouble(kind, 'AssetUpdate', { milliseconds });

journey('purchase details are saved without losing anything typed', { as: 'owner' }, async app => {
  await app.openItem('Kitchen', "Grandma's toaster");
  await app.tapText('PURCHASE DATE');
  await typeDate(app, '03072021');
  await app.type(field('store-name'), 'Copper Kettle');
  // The dollar sign, the comma and the third decimal must go. The amount is cut and not rounded:
  // it appears as $1200.50 below, not as $1200.51.
  await app.type(field('purchase-price'), '$1,200.509');

  // The user chooses a service provider. Before the user taps DONE, another phone deletes this provider.
  const { me } = await app.askAs('owner', '{ me { property { serviceProviders { id firstName } } } }');
  const rosa = me.property.serviceProviders.find(
    ({ firstName }: { firstName: string }) => firstName === 'Rosa',
  );
  await app.tap(field('installer'));
  await app.tapText('ROSA VELEZ');
  await app.askAs('owner', `mutation { serviceProvider_delete(id: "${rosa.id}") { __typename } }`);
  await app.tap('purchase-data-main-submit-btn');
  await app.dismiss(/Rosa Velez is no longer there/);

  await app.tap(field('installer'));
  // The new provider is created on a form above the purchase details. Returning from it must keep
  // the store, date and price.
  await app.tapText('ADD SERVICE PROVIDER');
  await app.type('service-provider-edit-input-company-name', 'Crumb & Sons');
  await app.tap('service-provider-update-button');
  await app.tapText('CRUMB & SONS');

  await trouble(app, 'graphql-error');
  await app.tap('purchase-data-main-submit-btn');
  await app.tapText('OK');
  await app.goOffline();
  await app.see('You are offline');
  await app.tap('purchase-data-main-submit-btn');
  await app.dismiss(/It looks like you're offline/);
  await app.goOffline(false);
  await app.see('You are connected');

  await trouble(app, 'delay');
  await app.tap('purchase-details-header-done-button');
  // `isDisabled` reports the current state without waiting for a change, so this must run while
  // the delayed save is still under way.
  for (const button of ['purchase-details-header-done-button', 'purchase-data-main-submit-btn'])
    assert.ok(await app.control(button).isDisabled());
  for (const text of ['MARCH 7, 2021', 'CRUMB & SONS', 'Copper Kettle', '$1200.50', '3/7/2021'])
    await app.see(text);

  // Tapping this row opens the purchase details and, on top of them, the form for the warranty. After Back
  // and a reload, the form for the warranty must not open again.
  await app.tapText('MANUFACTURER WARRANTY');
  await app.see('WARRANTY DURATION');
  await app.back();
  await app.see('PURCHASE DETAILS');
  await app.page.reload();
  const price = app.control(field('purchase-price'));
  assert.equal(await price.inputValue(), '1200.50');
  // Replaces the digits before the decimal point.
  for (const key of ['Home', ...Array(4).fill('Delete'), '9', '5']) await price.press(key);
  // Home and four times Delete turn 1200.50 into .50, and the two digits make it 95.50. This works
  // only if the field does not reformat the amount or move the cursor between the keys.
  assert.equal(await price.inputValue(), '95.50');

  // On a phone, tapping DONE does not take the focus away from the field. So the field loses the focus, and
  // formats the amount, only after the save has started.
  await price.fill('1,095.5');
  await trouble(app, 'delay');
  // `dispatchEvent` sends the click without moving the focus, which a normal click would do.
  await app.control('purchase-data-main-submit-btn').dispatchEvent('click');
  // Shorter than the delay of 1500 milliseconds, so the field loses the focus before the answer
  // arrives.
  await app.page.waitForTimeout(600);
  await price.blur();
  await app.see('$1095.50');
  await app.see('Crumb & Sons');
  await app.seeNoMore('ORIGINAL WARRANTY EXP.');
});

journey('one warranty counts from the other, and both are cleared', { as: 'owner' }, async app => {
  const fromExpiration = 'From the original manufacturer warranty expiration';
  await app.openItem('Kitchen', 'Dishwasher');
  await app.see('TYPICAL MANUFACTURER WARRANTY');
  await app.tapText('EXTENDED WARRANTY');
  await app.tapText('+');
  await app.tapText(fromExpiration);
  await app.tap('purchase-details-extended-warranty-done-btn');
  // The extended warranty is to start when the manufacturer warranty ends, but that one has no
  // date yet. The app asks for it and goes on to its form.
  await app.dismiss('Please enter the manufacturer warranty date.');

  await app.tapText('From the time of installation');
  await app.tap('manufacturer-warranty-done-button');
  await app.see('Required field');
  await app.tap('warranty-basis-date-input');
  await typeDate(app, '01152020');
  await app.tapText('+');
  await trouble(app, 'server-error');
  await app.tap('manufacturer-warranty-done-button');
  await app.see(/The purchase details of Dishwasher were not saved/);
  await app.tap('global-modal-button-cancel');

  // The save has failed, but the form still contains what the user has entered for both warranties. The next
  // save must send both.
  await app.tap(field('extended-warranty'));
  // The choice was made before the failed save, so a checked radio button proves that the form has
  // kept it.
  await app.page.getByRole('radio', { name: fromExpiration, checked: true }).waitFor();
  await app.tap('extended-warranty-header-done-button');
  await app.see('PURCHASE DETAILS');
  await app.back();
  // One tap on + makes each warranty last two years. The first runs from 1/15/2020 to 1/15/2022,
  // and the extended one counts on from there to 1/15/2024.
  for (const text of ['2 YEARS (LIKELY EXPIRED)', '1/15/2022', '1/15/2024']) await app.see(text);
  await app.seeNoMore('TYPICAL MANUFACTURER WARRANTY');

  // The extended warranty starts when the manufacturer warranty ends. But now another phone clears the
  // manufacturer warranty, so the app must ask the user to enter it again.
  const id = new URL(app.page.url()).searchParams.get('id');
  await app.tapText('EXTENDED WARRANTY');
  await app.tapText('+');
  const cleared = 'manufacturerWarranty: { duration: null }';
  // The app has not loaded this change and still believes that the manufacturer warranty exists,
  // so only the attempt to save can reveal it.
  await app.askAs('owner', `mutation { asset_update(id: "${id}", ${cleared}) { __typename } }`);
  await app.tap('purchase-details-extended-warranty-done-btn');
  await app.dismiss(/Please enter the manufacturer warranty/);
  await app.back();

  await app.tapText('MANUFACTURER WARRANTY');
  await app.tap('warranty-duration-unit');
  await app.tapText('Lifetime');
  await app.tap('manufacturer-warranty-done-button');
  for (const warranty of ['manufacturer-warranty', 'extended-warranty']) {
    await app.tap(field(warranty));
    await app.tapText('CLEAR');
  }
  await app.tapText('Clear');
  await app.tap('purchase-data-main-submit-btn');
  await app.see('TYPICAL MANUFACTURER WARRANTY');
  await app.tap('purchase-details-tab');
  // The button for adding details appears only when none are left, so both warranties are really
  // cleared.
  await app.control('purchase-data-add').waitFor();
});

journey('a warranty is saved as shown, and can be cleared during its save', { as: 'owner' }, async app => {
  const done = 'extended-warranty-header-done-button';
  await app.openItem('Kitchen', 'Dishwasher');
  await app.page.setViewportSize({ width: 320, height: 568 });
  await app.tapText('EXTENDED WARRANTY');
  await app.tapText('+');
  await app.tapText('From the original manufacturer warranty expiration');
  await app.tap(done);
  await app.see('Please enter the manufacturer warranty date.');
  await app.page.keyboard.press('Escape');

  // The button in the header scrolls to the missing field, which is below the visible part of the screen.
  await app.tapText('Enter a warranty start date');
  await app.text('WARRANTY PROVIDER').scrollIntoViewIfNeeded();
  await app.tap(done);
  // Waits until the lower edge of the error is inside the window. `elementHandle` waits for the
  // text to exist, so the fallback value is not what ends the wait.
  await app.page.waitForFunction(
    error => (error?.getBoundingClientRect().bottom ?? 0) < innerHeight,
    await app.text('Required field').elementHandle(),
  );
  await app.tap('warranty-basis-date-input');
  await typeDate(app, '01152020');
  await app.tap(done);
  await app.see('PURCHASE DETAILS');
  await app.tap('nav-back-button');
  await app.see('1/15/2022');
  // The backend's `warrantyState` now describes the extended warranty. The app must not show this as the
  // typical warranty for such a product.
  await app.seeNoMore('TYPICAL MANUFACTURER WARRANTY');

  await app.tapText('MANUFACTURER WARRANTY');
  await app.tap('warranty-basis-date-input');
  await typeDate(app, '01152020');
  // Long enough for the user to clear both warranties and save again before the first save is
  // answered. The later input must win.
  await trouble(app, 'delay', 4000);
  await app.tap('manufacturer-warranty-done-button');
  for (const warranty of ['manufacturer-warranty', 'extended-warranty']) {
    await app.tap(field(warranty));
    await app.tapText('CLEAR');
  }
  await app.tapText('Clear');
  await app.tap('purchase-data-main-submit-btn');
  await app.see('TYPICAL MANUFACTURER WARRANTY');
  // The item still has a start date for its warranty, but this alone must not count as purchase details.
  await app.tap('purchase-details-tab');
  await app.control('purchase-data-add').waitFor();
});

journey('purchase details saved after a slow warranty do not undo it', { as: 'owner' }, async app => {
  await app.openItem('Kitchen', 'Dishwasher');
  await app.tapText('MANUFACTURER WARRANTY');
  await app.tap('warranty-basis-date-input');
  await typeDate(app, '01152020');
  await app.tapText('+');
  // The warranty is still being saved while the user leaves its form, enters an installation date
  // and saves that too.
  await trouble(app, 'delay', 10_000);
  await app.tap('manufacturer-warranty-done-button');
  await app.tap('nav-back-button');
  await app.tapText('INSTALLATION DATE');
  await typeDate(app, '02202020');
  await app.tap('purchase-data-main-submit-btn');
  await app.see('FEBRUARY 20, 2020');
  // After the reload the values come from the backend, so the two saves must both have been
  // stored.
  await app.page.reload();
  for (const text of ['JANUARY 15, 2020', 'FEBRUARY 20, 2020', '2 YEARS (LIKELY EXPIRED)'])
    await app.see(text);
});

journey('a warranty whose answer was lost can be cleared', { as: 'owner' }, async app => {
  await app.openItem('Kitchen', 'Dishwasher');
  await app.tapText('MANUFACTURER WARRANTY');
  await app.tap('warranty-basis-date-input');
  await typeDate(app, '01152020');
  // The backend stores the warranty, but the app only sees a failure. Clearing must still be sent,
  // although as far as the app knows there is nothing to clear.
  await trouble(app, 'lost');
  await app.tap('manufacturer-warranty-done-button');
  await app.dismiss(/The purchase details of Dishwasher were not saved/);
  await app.tap(field('manufacturer-warranty'));
  await app.tapText('CLEAR');
  await app.tap('purchase-data-main-submit-btn');
  await app.see('MY PURCHASE DETAILS');
  await app.page.reload();
  await app.see('TYPICAL MANUFACTURER WARRANTY');
});

journey('a manual, a part, a video and the promotion open', { as: 'owner' }, async app => {
  const opened = async (tap: () => Promise<void>) => {
    // Starts waiting for the new tab together with the tap. Waiting only afterwards could miss a
    // tab that opens quickly.
    const [page] = await Promise.all([app.context.waitForEvent('page'), tap()]);
    // A new tab can start at about:blank, so its address is read only once it is a web address.
    await page.waitForURL(/^http/);
    const url = page.url();
    await page.close();
    return url;
  };
  // Answers the shop's requests with an empty page, so the journey needs no network. The route is
  // set on the context because it must also cover new tabs.
  await app.context.route('https://store.example/**', route => route.fulfill({ body: '' }));
  await app.openItem('Kitchen', 'Kitchen Fridge');

  assert.match(await opened(() => app.tapText('Water filter')), /shop/);
  await opened(() => app.tapText('View all 30 parts'));
  await app.tapText('Egg tray that fits');
  await app.page.waitForURL(/files-detail/);
  await app.back();
  for (const card of ["Owner's manual", 'Cleaning the condenser coils']) {
    await app.tapText(card);
    await app.page.waitForURL(/asset-webview/);
    await app.back();
  }

  await app.tapText(/WANT A NEW REFRIGERATOR/);
  assert.match(await opened(() => app.tapText('GO')), /register\/affiliate$/);
  // The browser lets only a focused page read the clipboard, and the closed tab had taken the
  // focus.
  await app.page.bringToFront();
  assert.equal(await app.page.evaluate(() => navigator.clipboard.readText()), 'BRASTEN');
  await app.tap('promo-modal-close');
  await app.seeNoMore('COPY CODE');
});

journey('an item moves to another group, then to another home', { as: 'owner' }, async app => {
  // The list of homes and groups must be open. After an error it still is, so the same move can be
  // repeated.
  const move = async (room: string) => {
    await app.tapText(room);
    await app.tapText('MOVE');
  };
  await app.openItem('Kitchen', 'Morning Coffee');
  await app.tap('open-asset-menu');
  await app.tap('click-asset-menu-move');

  await trouble(app, 'server-error');
  await move('OFFICE');
  await app.see(/The item was not moved/);
  await app.tap('global-modal-button-cancel');
  await move('OFFICE');
  await app.dismiss(/has been moved from Alder Lane to Office in Alder Lane/);

  // Both homes have a Kitchen. With Alder Lane closed, only the one in Lake Cabin can be tapped.
  await app.tap('Close Alder Lane');
  await app.tap('Open Lake Cabin');
  await move('KITCHEN');
  await app.see(/has been moved from Alder Lane to Kitchen in Lake Cabin/);
  await app.tapText('OPEN DESTINATION');
  await app.page.waitForURL(/asset-group/);
  await app.see('Morning Coffee');
  await app.back();
  // Back from the group leads to the home that owns it, so the move has also changed the selected
  // home.
  await app.see('88 Pine Point Road');
});

journey('an item whose move was not answered has still left its group', { as: 'owner' }, async app => {
  await app.openItem('Kitchen', 'Morning Coffee');
  await app.tap('open-asset-menu');
  await app.tap('click-asset-menu-move');
  // The backend moves the item, but the app reports a failure. The group must be loaded again
  // later, or it would still list the item.
  await trouble(app, 'lost');
  await app.tapText('OFFICE');
  await app.tapText('MOVE');
  await app.dismiss(/The item was not moved/);
  await app.tap('add-anything-close');
  await app.see('MY PURCHASE DETAILS');
  await app.back();
  // The fridge shows that the group's list is there, so the missing item is not just a list that
  // has yet to load.
  await app.see('Kitchen Fridge');
  await app.seeNoMore('Morning Coffee');
});

journey('the chat card asks a user without an account to sign in', { as: 'anonymous' }, async app => {
  await app.openGroup('Kitchen');
  await app.tap('asset-open-item-button');
  await app.tapText('Missing something?');
  await app.page.waitForURL(/signin/);
});
