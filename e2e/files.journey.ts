/*
 * Drives the app through adding, finding, editing, moving and deleting photos, videos, receipts
 * and notes. A picked file takes two steps, an upload to a "/files/" address and then a
 * ContentCreate request that carries its link, and the journeys disturb either step. Watchers and
 * disturbances are set up before the tap that sends the request. The results are read from the
 * screen, from the watched requests or, through askForKitchen, from the backend.
 */
import assert from 'node:assert/strict';
import type { Route } from 'playwright-core';
import { openShownItem, pdf, photo } from './files';
import { type App, journey } from './harness';

/** Returns a list. Each later request that creates a file adds its variables to the list. */
const watchCreations = (app: App) =>
  app.watchRequests<{ title: string; category: string; link: string }>('ContentCreate');
const cardsTitled = (app: App, title: string) =>
  app.page.locator(`[aria-label="asset-group-file-${title}"]:visible`);

/** The form has a caption with the text "UPLOAD FILE", too. So this searches only inside the picker. */
const pdfButton = (app: App) => app.page.getByLabel('camera-or-gallery-choose').getByText('UPLOAD FILE');

/**
 * Waits for the receipts heading, so callers start on the search screen and not in the closing
 * drawer.
 */
async function openSearch(app: App) {
  await app.tap('home-header-drawer-menu');
  await app.tap('hamburger-menu-files-btn');
  await app.see('My Receipts');
}

journey('three photos are added to a group, one of them at the third attempt', { as: 'owner' }, async app => {
  const sent = watchCreations(app);
  await app.openGroup('Kitchen');
  await app.tap('asset-add-file-photos-videos');
  // Nothing has been picked yet, so the form must refuse to upload.
  await app.tap('files-edit-button-upload');
  await app.see('A File is required.');
  await app.type('files-edit-input-title', 'Tiles');
  await app.tap('files-edit-button-add-photo');
  const photos = [
    await photo(app, 'a.png'),
    await photo(app, 'b.webp', 'image/webp'),
    await photo(app, 'c.png'),
  ];
  await app.pickFiles('camera-or-gallery-choose', ...photos);
  await app.see('REMOVE');

  await app.trouble('server-error', '/files/');
  await app.tap('files-edit-button-upload');
  await app.see(/Not all files were added/);
  // One of the three uploads failed. The other two photos must still be created, and the failed
  // one must not be, as it has no stored file to link to.
  assert.equal(sent.length, 2);
  await app.tapText('OK');
  // The backend adds the third photo, but its answer does not reach the app.
  await app.trouble('lost', 'ContentCreate');
  await app.tap('files-edit-button-upload');
  await app.tapText('OK');
  // The list of creations had two entries, and the lost request was the third. This last attempt
  // must notice that the photo exists, because a fourth entry would fail the comparison below.
  await app.tap('files-edit-button-upload');

  await cardsTitled(app, 'Tiles').nth(2).waitFor();
  // The picked files are PNG and WebP, yet the links must name JPEG files, so this also checks the
  // conversion.
  assert.deepEqual(
    sent.map(({ title, category, link }) => [title, category, /\.jpg/.test(link)]),
    photos.map(() => ['Tiles', 'image', true]),
  );
  const picture = cardsTitled(app, 'Tiles').last().locator('img[src*="/files/"]');
  const stored = await picture.evaluate(async (img: HTMLImageElement) => {
    const bitmap = await createImageBitmap(await (await fetch(img.src)).blob());
    const pen = new OffscreenCanvas(1, 1).getContext('2d')!;
    // Shifts the picture left until its last column falls on the single pixel of the canvas. With
    // a width of 2000 the offset is -1999, so column 1999 of the top row is read.
    pen.drawImage(bitmap, 1 - bitmap.width, 0);
    return { width: bitmap.width, ground: [...pen.getImageData(0, 0, 1, 1).data] };
  });
  // The width has shrunk from 3000 to 2000. The pixel comes from the transparent half and must be
  // white: JPEG has no transparency, and a canvas saved as JPEG turns such areas black unless they
  // are painted first.
  assert.deepEqual(stored, { width: 2000, ground: [255, 255, 255, 255] });
});

interface Stored {
  id: string;
  title: string;
  description: string | null;
  link: string;
}

/** Queries the kitchen and its files, as another phone would. */
async function askForKitchen(app: App): Promise<{ id: string; contents: Stored[] }> {
  const { me } = await app.askAs(
    'owner',
    `{ me { propertyRights { property { assetGroups {
      id name contents { id title description link }
    } } } } }`,
  );
  const rights: { property: { assetGroups: { id: string; name: string; contents: Stored[] }[] } }[] =
    me.propertyRights;
  // Takes the first group called Kitchen among all homes. Without one the result is undefined, and
  // the callers fail when they unpack it.
  return rights.flatMap(({ property }) => property.assetGroups).find(({ name }) => name === 'Kitchen')!;
}

/**
 * Needs an open form without a photo. It waits until the photo is attached before it types the
 * title, and leaves the upload to the caller.
 */
async function attachPhoto(app: App, title: string) {
  await app.tap('files-edit-button-add-photo');
  await app.pickFiles('camera-or-gallery-choose', await photo(app, 'a.png'));
  await app.see('REMOVE');
  await app.type('files-edit-input-title', title);
}

journey(
  'a photo that fails to upload after its form was closed waits in the next form',
  { as: 'owner' },
  async app => {
    await app.openGroup('Kitchen');
    await app.tap('asset-add-file-photos-videos');
    await attachPhoto(app, 'Slow');
    // The handler just hands over the route and does not answer it, so the upload hangs until the
    // journey aborts it. The route applies once, so the later upload of "Quick" passes.
    const upload = new Promise<Route>(resolve => app.page.route('**/files/*', resolve, { times: 1 }));
    await app.tap('files-edit-button-upload');
    const held = await upload;
    await app.tap('add-anything-close');

    await app.tap('asset-add-file-photos-videos');
    await attachPhoto(app, 'Quick');
    // The failure arrives while the form already holds another photo. "Slow" must not replace
    // "Quick", but has to wait until that one is sent.
    await held.abort();
    await app.dismiss(/"Slow" was not added to Kitchen/);
    await app.tap('files-edit-button-upload');
    await cardsTitled(app, 'Quick').waitFor();

    await app.tap('asset-add-file-photos-videos');
    await app.see('REMOVE');
    assert.equal(await app.control('files-edit-input-title').inputValue(), 'Slow');
    await app.tap('files-edit-button-upload');
    await cardsTitled(app, 'Slow').waitFor();
    await app.tap('asset-add-file-photos-videos');
    // Once "Slow" is saved, the form must open empty again, or the photo would be offered a second
    // time.
    await app.see('Add Photo/Video');

    // The user types a title for one photo, but then replaces this photo with two others. The form for two
    // photos has no title field, so neither photo may get the typed title.
    await attachPhoto(app, 'Blurred');
    await app.tapText('REMOVE');
    await app.tap('files-edit-button-add-photo');
    const sharp = [await photo(app, 'b.png'), await photo(app, 'c.png')];
    await app.pickFiles('camera-or-gallery-choose', ...sharp);
    // Starts after "Quick" and "Slow" were sent, so the list holds just the three photos that
    // follow.
    const sent = watchCreations(app);
    await app.tap('files-edit-button-upload');
    await app.tap('asset-add-file-photos-videos');
    // A title of one space must count as no title.
    await attachPhoto(app, ' ');
    await app.tap('files-edit-button-upload');
    await app.control('asset-add-file-photos-videos').waitFor();
    assert.deepEqual(
      sent.map(({ title }) => /^[-\d]+$/.test(title)),
      [true, true, true],
    );
  },
);

journey("another phone's corrections to a photo are kept", { as: 'owner' }, async app => {
  // Finds the file by the title that the backend holds at this moment, so it must be called with
  // the latest title. It sends the file's current link along with the change.
  const correct = async (title: string, change: string) => {
    const { id, contents } = await askForKitchen(app);
    const file = contents.find(one => one.title === title)!;
    const ids = `id: "${file.id}", contentedId: "${id}", link: "${file.link}"`;
    await app.askAs('owner', `mutation { content_update(${ids}, ${change}) { content { id } } }`);
  };
  await app.openGroup('Kitchen');
  await app.tap('asset-add-file-photos-videos');
  await attachPhoto(app, 'Tiels');
  await app.trouble('lost', 'ContentCreate');
  await app.tap('files-edit-button-upload');
  await app.dismiss(/was not added/);
  // The backend has stored the photo although the app reports a failure, so the other phone can
  // rename it. The form still says "Tiels", and the second upload must add the description without
  // bringing the old title back.
  await correct('Tiels', 'title: "Tiles"');
  await app.type('files-edit-description', 'From Rome');
  await app.tap('files-edit-button-upload');

  await app.tapText('Tiles');
  await app.tap('asset-edit-button');
  await app.type('edit-file-input-description', 'From Pisa');
  // The description ends as it began. It must therefore count as unchanged, and saving the new
  // title must not overwrite the text that the other phone writes next.
  await app.type('edit-file-input-description', 'From Rome');
  await app.type('edit-file-input-title', 'Floor');
  await correct('Tiles', 'description: "From Siena"');
  await app.tap('files-update-button');
  await app.see('From Siena');
  const { contents } = await app.untilHeld(
    () => askForKitchen(app),
    kitchen => kitchen.contents.some(({ title }) => title === 'Floor'),
  );
  // Catches "Tiels" and "Tiles" as well as "Floor", so a copy left under an earlier title would
  // appear as a second entry.
  const photos = contents.filter(({ title }) => /^Ti|Floor/.test(title));
  assert.deepEqual(
    photos.map(({ title, description }) => [title, description]),
    [['Floor', 'From Siena']],
  );
});

journey('a receipt is added to an item, moved to the home and deleted', { as: 'owner' }, async app => {
  await openShownItem(app, 'Clothes Dryer');
  await app.tapText('MY RECEIPTS');
  await app.tap('asset-add-file-receipts');
  await app.tap('files-edit-button-add-photo');
  await app.pickFiles(pdfButton(app), pdf('Wrong.pdf'));
  await app.tapText('REMOVE');
  // The name of the removed file must not stay behind as a title, or the next receipt would be
  // called "Wrong.pdf".
  assert.equal(await app.control('files-edit-input-title').inputValue(), '');
  await app.tap('files-edit-button-add-photo');
  await app.pickFiles(pdfButton(app), pdf('Belt.pdf'));
  await app.see('REMOVE');
  await app.tap('files-edit-button-upload');

  // No title was typed, so the receipt is listed under its file name.
  await app.tapText('Belt.pdf');
  await app.see('RECEIPT DETAILS');
  await app.tap('asset-edit-button');
  await app.tap('files-added-to');
  await app.tapText(/THIS PROPERTY/);
  await app.tap('files-update-button');
  await app.see('PROPERTY');
  await app.back();
  await app.see('MY RECEIPTS');
  // The receipt now belongs to the home, so the item must no longer list it.
  await app.seeNoMore('Belt.pdf');

  await app.back();
  // The wheel scrolls whatever lies under the pointer, so the pointer must be over the home's list
  // first.
  await app.groupCard('Kitchen').hover();
  await app.page.mouse.wheel(0, 5000);
  await app.tapText('MY PROPERTY RECEIPTS');
  await app.tap('property-file-Belt.pdf');
  await app.tap('asset-edit-button');
  await app.tap('files-delete-button');
  await app.tap('prompt-modal-button-submit');
  // Another receipt has to be visible first. On a list that is still loading, the absence of
  // "Belt.pdf" would prove nothing.
  await app.see('Roof repair');
  await app.seeNoMore('Belt.pdf');
  assert.deepEqual(app.problems, []);
});

journey('a recorded video is added to an item even after its form was closed', { as: 'owner' }, async app => {
  await openShownItem(app, 'Clothes Dryer');
  await app.tap('asset-add-file-photos-videos');
  await app.type('files-edit-input-title', 'The drum');
  await app.tap('files-edit-button-add-photo');
  const old = { name: 'drum.avi', mimeType: 'video/x-msvideo', buffer: Buffer.from('RIFF') };
  await app.pickFiles('camera-or-gallery-choose', old);
  await app.see('REMOVE');
  await app.tap('files-edit-button-upload');
  await app.dismiss(/Videos must be MP4, MOV or WebM files/);
  await app.tapText('REMOVE');

  // Simulates a browser that can record only WebM, not MP4.
  await app.page.evaluate(() => {
    MediaRecorder.isTypeSupported = type => type === 'video/webm';
  });
  await app.tap('files-edit-button-add-photo');
  await app.tap('camera-or-gallery-record-video');
  // A playback time above zero means that the camera picture is running. A tap before that could
  // start a recording without any image.
  await app.page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 0);
  await app.tap('camera-take-photo-button');
  // Reads the current playback time and waits until it has grown by more than one second, so the
  // recording has some length before the next tap stops it.
  await app.page.waitForFunction(
    start => document.querySelector('video')!.currentTime > start + 1,
    await app.page.evaluate(() => document.querySelector('video')!.currentTime),
  );
  await app.tap('camera-take-photo-button');
  await app.tapText('USE');
  await app.see('REMOVE');

  // Without this header the browser would hide the response from a page of another origin, and the
  // app would see a network error instead of status 413.
  const tooLarge = { status: 413, headers: { 'access-control-allow-origin': '*' } };
  await app.page.route('**/files/*', route => route.fulfill(tooLarge), { times: 1 });
  await app.tap('files-edit-button-upload');
  await app.dismiss(/The file was not added. video.\w+ is too large/);

  await app.trouble('delay', 'ContentCreate');
  await app.tap('files-edit-button-upload');
  await app.tap('add-anything-close');
  await app.tap('asset-add-file-photos-videos');
  await app.see('Add Photo/Video');
  await app.type('files-edit-input-title', 'The next one');
  // Waits for the card to exist, not to be visible, since the open form may cover it. By then the
  // first save is over, and it must not have cleared the title typed in the new form.
  await app.page.getByText('The drum').waitFor({ state: 'attached' });
  assert.equal(await app.control('files-edit-input-title').inputValue(), 'The next one');

  await app.tap('files-edit-button-add-photo');
  await app.tapText('TAKE PHOTO');
  await app.page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 0);
  await app.tap('camera-take-photo-button');
  await app.tapText('USE');
  await app.see('REMOVE');
  await app.tap('files-edit-button-upload');
  await app.see('The next one');
  await app.page.locator('img[src*="/files/"]:visible').first().waitFor();
  await app.tapText('The drum');
  // Breaks one request for the file, the one that sharing makes. The preview opened afterwards
  // loads normally.
  await app.page.route('**/files/*', route => route.abort(), { times: 1 });
  await app.tap('nav-share');
  await app.dismiss(/This couldn't be shared/);
  await app.tap('files-detail-preview');
  await app.page.locator('video[src*=".webm"]').waitFor();
});

journey('a note is refused offline, then saved, found by a word and edited', { as: 'owner' }, async app => {
  const sent = watchCreations(app);
  const body = '100% wool, wash at 30°: шерсть';
  await openSearch(app);
  await app.tap('files-button-notes');
  await app.tap('asset-add-item-button');
  await app.type('files-edit-input-title', 'Blankt');
  await app.type('files-edit-body', body);
  await app.tap('files-edit-dropdown-asset-group');
  await app.tapText('Laundry');
  await app.goOffline();
  await app.see('You are offline');
  await app.tap('files-edit-button-upload');
  await app.dismiss(/It looks like you're offline/);
  await app.goOffline(false);
  // Saving again before the connection is back could be refused as offline once more.
  await app.page.getByText(/You are offline|Connecting/).waitFor({ state: 'hidden' });
  await app.trouble('lost', 'ContentCreate');
  await app.tap('files-edit-button-upload');
  await app.tapText('OK');
  // The note is already stored as "Blankt". The new title must reach that note without a second
  // creation, which the count below confirms: the offline attempt sent nothing and the lost one
  // sent one request.
  await app.type('files-edit-input-title', 'Blanket');
  await app.tap('files-edit-button-upload');
  await app.see('MY NOTES');
  await app.see('Blanket');
  assert.equal(sent.length, 1);
  await app.back();

  // The note contains the word in small letters, so the search must ignore case in Cyrillic too.
  await app.type('Search', 'ШЕРСТЬ');
  await app.tapText('Blanket');
  await app.see(body);
  await app.see('Laundry');
  await app.tap('asset-edit-button');
  await app.type('edit-file-input-description', '50% silk, шёлк');
  await app.tap('files-end-edit-button');
  // Cancelling the prompt must keep the edited text, because the next tap saves it.
  await app.tap('prompt-modal-button-cancel');
  await app.tap('files-update-button');
  await app.see('GROUP');
  await app.back();
  // The search still holds the old word, which the edited note no longer contains. A result here
  // would come from outdated data.
  await app.see('Nothing was found.');

  await app.type('Search', '50% silk');
  await app.tapText('Blanket');
  await app.tap('asset-edit-button');
  await app.type('edit-file-input-title', 'Throw');
  await app.trouble('lost', 'content_update');
  await app.tap('files-update-button');
  await app.dismiss(/may still have gone through/);
  // The browser tab remembers the screen's parameters, which still contain the old title. The next save must
  // not send that title again.
  await app.page.reload();
  await app.tap('asset-edit-button');
  await app.type('edit-file-input-description', '60% silk');
  await app.tap('files-update-button');
  await app.see('60% silk');
  // Just the description was typed after the reload, so the title must be the one stored by the
  // update whose answer was lost.
  await app.see('Throw');
});

journey('the home scrolls to a new note only if the user waited for the save', { as: 'owner' }, async app => {
  const add = async (title: string) => {
    await app.tap('home-add-button');
    await app.tapText('NOTE');
    await app.type('files-edit-input-title', title);
    await app.type('files-edit-body', 'Turn it to the left.');
    // Keeps the save open long enough for the user to leave the form first.
    await app.trouble('delay', 'ContentCreate');
    await app.tap('files-edit-button-upload');
  };
  const heading = app.page.getByText('MY PROPERTY NOTES').locator('..');
  await add('Water');
  await app.back();
  // The count beside the heading rises to 2 when the note has arrived. The pause after it gives an
  // unwanted scroll time to happen.
  await heading.getByText('2', { exact: true }).waitFor();
  await app.page.waitForTimeout(1500);
  assert.equal(await app.control('property-file-Water').count(), 0);

  await add('Gas');
  // The second user stays until the save is done. The card must then end up with its lower edge
  // above the bottom of the window.
  await app.page.waitForFunction(
    card => card!.getBoundingClientRect().bottom < innerHeight,
    await app.control('property-file-Gas').elementHandle(),
  );
});

journey('a file of another home is found, and can be moved within that home', { as: 'owner' }, async app => {
  await openSearch(app);
  await app.type('Search', 'from the lake');
  // The search starts with the selected home alone, so the file at the lake is found after the
  // switch to all homes.
  await app.see('Nothing was found.');
  await app.tap('All Properties');
  await app.tapText('The cabin from the lake');
  await app.see('Lake Cabin');
  await app.tap('asset-edit-button');
  await app.tap('files-added-to');
  // The choices must belong to the home of the file, although another home is selected.
  await app.see('LAKE CABIN (THIS PROPERTY)');
  await app.tapText(/^Garage/);
  await app.tap('files-update-button');
  await app.see('GROUP');
  await app.back();

  // While the user types, the scrolled list gets shorter. The search field must not lose any letters.
  await app.type('Search', 'e');
  await app.control('asset-open-item-button').hover();
  await app.page.mouse.wheel(0, 2000);
  await app.see('Front of the house');
  // Types one letter every 100 ms, so the results change between the letters. Filling in the whole
  // word at once would not test this.
  await app.control('Search').pressSequentially('xample', { delay: 100 });
  assert.equal(await app.control('Search').inputValue(), 'example');
  await app.see('Example dishwasher');
  assert.equal(await app.text('Example photo').count(), 0);

  // A file that was shared with other owners cannot be moved away from its item.
  await app.type('Search', 'quieter');
  await app.tapText('Making the fridge quieter');
  await app.see('Kitchen Fridge');
  await app.tap('asset-edit-button');
  // Counting does not wait, so the form must be complete before the missing field means anything.
  await app.control('edit-file-input-link').waitFor();
  assert.equal(await app.control('files-added-to').count(), 0);
  assert.deepEqual(app.problems, []);
});

journey(
  'a WebP label whose upload failed after the user left is sent again and creates one item',
  { as: 'owner' },
  async app => {
    // Needs an open drawer. The uploader leaves it open, so after Back it can be called again
    // without the menu button.
    const openUploader = () => app.tap('drawer-batch-uploader');
    await app.tap('home-header-drawer-menu');
    await openUploader();
    await app.pickFiles('batch-uploader-add-image', await photo(app, 'label.webp', 'image/webp'));
    await app.see('1 of 10 images selected');
    const upload = new Promise<Route>(resolve => app.page.route('**/files/*', resolve, { times: 1 }));
    await app.tap('batch-uploader-execute-uploads');
    const held = await upload;
    assert.match(held.request().url(), /\.jpg/);
    await app.back();
    await app.seeNoMore('SUBMIT ALL IMAGES');
    await held.abort();
    await app.dismiss(/Please submit again/);

    await openUploader();
    // The image must still be selected after the failed upload, so that the user need not pick it
    // again.
    await app.see('1 of 10 images selected');
    const creations = app.watchRequests('asset_create');
    await app.trouble('lost', 'asset_create');
    await app.tap('batch-uploader-execute-uploads');
    await app.tapText('OK');
    // The first attempt created the item but its answer was lost. This one must find that item and
    // open its group without sending a second creation.
    await app.tap('batch-uploader-execute-uploads');
    await app.page.waitForURL(/asset-group/);
    assert.equal(creations.length, 1);
  },
);
