/*
 * These journeys edit an item and check both what the person sees and what the app sends. Each
 * opens an item from a group, changes it in a form and saves, while the journeys intercept, delay
 * or abort requests to create the hard cases. Waits for a request are set up before the tap that
 * causes it and awaited afterwards, since a request sent earlier would be missed. The later
 * journeys overlap several saves, so their order and the messages about failures matter as much as
 * the stored values.
 */
import assert from 'node:assert/strict';
import { type App, journey } from './harness';

/** Waits for the next request that updates an item, and returns its variables. */
const nextUpdate = (app: App) =>
  app.page
    .waitForRequest(request => /mutation AssetUpdate/.test(request.postData() ?? ''))
    .then(request => request.postDataJSON().variables);

journey('a corrected item shows everywhere, a new brand is confirmed first', { as: 'owner' }, async app => {
  await app.openItem('Kitchen', 'Kitchen Fridge');
  await app.tapText('QUELLBRIDGE');
  await app.control('Copied').waitFor();
  // The screen shows the brand in capitals, but the clipboard must hold it as it was entered.
  assert.equal(await app.page.evaluate(() => navigator.clipboard.readText()), 'Quellbridge');

  await app.tap('asset-edit-button');
  await app.type('edit-item-input-display-name', 'Cellar Fridge');
  await app.tap('edit-item-dropdown-manufacture-month');
  await app.tapText('March');
  const renamed = nextUpdate(app);
  await app.tapText('DONE');
  const sent = await renamed;
  assert.equal(sent.manufactureDate.month, 3);
  // The brand was not touched, so the request must not mention a transcription at all, not even as
  // false.
  assert.ok(!('requestTranscription' in sent));
  await app.see('Cellar Fridge');

  await app.tap('asset-edit-button');
  await app.type('edit-item-input-brand', 'ostr');
  await app.tapText('Ostrevar');
  await app.tapText('DONE');
  await app.see('OLD NAME');
  await app.tapText("I'm just correcting a typo, don't change the related information");
  // Leaving the question about the brand, and then the one about deletion, must bring back the
  // form with the brand that was picked.
  await app.tapText('CANCEL');
  await app.tapText('DELETE');
  await app.tap('prompt-modal-button-cancel');
  assert.equal(await app.control('edit-item-input-brand').inputValue(), 'Ostrevar');
  await app.type('edit-item-input-brand', 'Quelbridge');
  await app.tapText('DONE');
  const corrected = nextUpdate(app);
  await app.tapText('CONFIRM');
  // The choice 'just correcting a typo' was made before the cancel and is not repeated, yet it
  // must still count. Without it the same confirmation sends true, as a later journey shows.
  assert.equal((await corrected).requestTranscription, false);
  await app.see('QUELBRIDGE');

  await app.back();
  await app.see('Cellar Fridge');
  await app.back();
  await app.tapText('VIEW ALL');
  await app.see('Cellar Fridge');
  assert.deepEqual(app.problems, []);
});

journey('typed text survives a photo, a lost connection and a failed save', { as: 'owner' }, async app => {
  await app.openItem('Kitchen', 'New range hood');
  await app.tap('asset-edit-button');
  await app.see('HI ADA,');
  await app.type('asset-clarify-comment', 'It hangs above the stove');

  await app.tap('add-item-button-add-photo');
  // Closing the picker without a photo must leave the form as it was, so that it can be opened
  // again.
  await app.tap('camera-or-gallery-cancel');
  await app.tap('add-item-button-add-photo');
  await app.pickFiles('camera-or-gallery-choose', 'server/pictures/label-unknown.jpg');
  await app.see('REMOVE');

  await app.goOffline();
  await app.see('You are offline');
  await app.tapText('SEND');
  await app.dismiss("It looks like you're offline. Try again once the internet is back.");
  await app.goOffline(false);
  await app.see('You are connected');

  // The trouble is limited to one request, so the first SEND fails and the next one succeeds with
  // the same photo and comment.
  await app.trouble('server-error', 'AssetUpdate', { times: 1 });
  await app.tapText('SEND');
  await app.dismiss(/^Your changes were not saved/);
  await app.see('REMOVE');
  assert.equal(await app.control('asset-clarify-comment').inputValue(), 'It hangs above the stove');

  const update = nextUpdate(app);
  await app.tapText('SEND');
  const { nameplateLink, transcriptionComment } = await update;
  // The saved link must be a web address, which shows that the photo was uploaded and not sent as
  // a local path.
  assert.match(nameplateLink, /^http/);
  assert.equal(transcriptionComment, 'It hangs above the stove');
  await app.see('PROCESSING');
});

journey('changes made without waiting for answers are sent in order', { as: 'owner' }, async app => {
  await app.openItem('Kitchen', 'Kitchen Fridge');
  const sent = app.watchRequests('mutation Asset');
  await app.trouble('delay', '', { times: 99, milliseconds: 1000 });
  await app.tap('asset-edit-button');
  await app.type('edit-item-input-brand', 'Quelbridge');
  await app.tapText('DONE');
  await app.tapText('CONFIRM');

  await app.tap('asset-edit-button');
  // The first save is still waiting for its delayed answer, so the reopened form must show the
  // brand from the phone's own state.
  assert.equal(await app.control('edit-item-input-brand').inputValue(), 'Quelbridge');
  await app.type('edit-item-input-serial-number', 'Q7');
  await app.tapText('DONE');
  await app.tap('open-asset-menu');
  await app.tap('click-asset-menu-delete');
  await app.tap('prompt-modal-button-submit');
  await app.see('Stove');
  await app.seeNoMore('Kitchen Fridge');
  // The ids are left out of the comparison. Two updates and a deletion remain, in the order of the
  // taps; the second update holds just the serial number, and the deletion has nothing but its id.
  assert.deepEqual(
    sent.map(({ id, ...changes }) => changes),
    [{ manufacturerName: 'Quelbridge', requestTranscription: true }, { serialNumber: 'Q7' }, {}],
  );
  await app.seeNoMore(/not saved|no longer there/);
});

journey('a failed save can be repeated while the next save is under way', { as: 'owner' }, async app => {
  await app.openItem('Kitchen', 'Kitchen Fridge');
  const sent = app.watchRequests('mutation Asset');
  const correct = async (field: string, text: string) => {
    await app.tap('asset-edit-button');
    await app.type(`edit-item-input-${field}`, text);
    await app.tapText('DONE');
  };
  await app.page.route('**/graphql/**', async (route, request) => {
    // This is decided before the pause, since sent may have grown by its end. The repeated save
    // contains the same name, but by then sent holds more than one request, so it goes through.
    const isFirst = request.postData()?.includes('Cellar Fridge') && sent.length === 1;
    if (request.postData()?.includes('mutation Asset')) await app.page.waitForTimeout(3000);
    return isFirst ? route.abort() : route.fallback();
  });
  await correct('display-name', 'Cellar Fridge');
  await correct('serial-number', 'Q7');
  await app.dismiss(/^Your changes to Kitchen Fridge were not saved/);
  // The form is back with the text of the failed save, so DONE is enough to repeat it. Both
  // changes must then show, whichever save ends first.
  await app.tapText('DONE');
  await app.see('Cellar Fridge');
  await app.see('Q7');
});

journey('the message about a failed save is shown before its form reopens', { as: 'owner' }, async app => {
  await app.openItem('Kitchen', "Grandma's toaster");
  // Each change to an item fails after two seconds, which leaves time to start the second save
  // before the first has failed. Other requests pass at once.
  await app.page.route('**/graphql/**', async (route, request) => {
    if (!request.postData()?.includes('mutation Asset')) return route.fallback();
    await app.page.waitForTimeout(2000);
    return route.abort();
  });
  await app.tap('purchase-details-tab');
  await app.tap('purchase-data-add');
  await app.type('purchase-details-edit-store-name-input', 'Copper Kettle');
  await app.tap('purchase-data-main-submit-btn');
  await app.back();
  await app.tap('asset-edit-button');
  await app.type('edit-item-input-display-name', 'Old toaster');
  // The text picks out the second save, because the purchase details fail with the same kind of
  // event.
  const failed = app.page.waitForEvent('requestfailed', request =>
    /Old toaster/.test(request.postData() ?? ''),
  );
  await app.tapText('DONE');
  await failed;
  // Both saves have failed. The item's form must not reopen yet, because it would cover the message about the
  // first save. This waits for as long as a form takes to slide in.
  await app.page.waitForTimeout(1000);
  await app.dismiss(/^The purchase details of Grandma's toaster were not saved/);
  // The messages must come in the order of the saves. Only then is the form checked for the name
  // that was typed.
  await app.dismiss(/^Your changes were not saved/);
  assert.equal(await app.control('edit-item-input-display-name').inputValue(), 'Old toaster');
});
