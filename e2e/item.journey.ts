/*
 * Plays two journeys of an owner against the app and its backend. The first pins another picture
 * to an item, then deletes the item, once offline and once online. The second adds recalls to an
 * item from outside while its dialog is in use. Both read the outcome from the group card or the
 * home screen, so they also check that a change on the item's screen reaches the lists behind it.
 */
import assert from 'node:assert/strict';
import { journey } from './harness';

journey('an item gets another main picture, and is deleted', { as: 'owner' }, async app => {
  const card = app.page.locator('[aria-label="asset-open-item-button"]', { hasText: 'Morning Coffee' });
  const picture = () => card.locator('img').last().getAttribute('src');
  // Starts where the card is visible and ends with the confirmation of the prompt. It does not
  // wait for a result, because the first call must fail and the second must succeed.
  const remove = async () => {
    await card.click();
    await app.control('asset-image-pushpin').waitFor();
    await app.tap('open-asset-menu');
    await app.tap('click-asset-menu-delete');
    await app.tap('prompt-modal-button-submit');
  };

  await app.openGroup('Kitchen');
  const before = await picture();
  await card.click();
  await app.control('asset-image-pushpin-active-icon').waitFor();
  await app.tap('asset-image-carousel-arrow-right');
  await app.tap('asset-image-pushpin-inactive-icon');
  await app.control('asset-image-pushpin-active-icon').waitFor();
  await app.back();
  // The card shows the pinned picture, so a different `src` proves that the change reached the
  // group's list without a reload.
  assert.notEqual(await picture(), before);
  assert.deepEqual(app.problems, []);

  await app.goOffline();
  await remove();
  await app.see(/Morning Coffee was not deleted/);
  await app.tap('global-modal-button-cancel');
  await app.goOffline(false);

  await remove();
  await card.waitFor({ state: 'hidden' });
  await app.back();
  await app.groupCard('Kitchen').getByText('6', { exact: true }).waitFor();
  // The deleted item was the group's only coffee maker, so the group suggests adding one again.
  await app.control('skip-Coffee Maker').waitFor();
});

journey('an item asks for attention until its last recall is answered', { as: 'owner' }, async app => {
  await app.see('1 RECALLED PRODUCT');
  await app.tapText('Clothes Dryer');
  await app.see('This Clothes Dryer may be recalled.');
  const item = new URL(app.page.url()).searchParams.get('id');
  // The item gets a second recall, which this phone has not loaded yet.
  const recall = (title: string) => app.backend('POST', '/switches/recall', { item, title });
  await recall('The drum may crack');
  await app.tapText('DISMISS');
  await app.tapText('RECALL RESOLVED');
  await app.see('The drum may crack');
  await app.back();
  await app.see('1 RECALLED PRODUCT');

  // The dialog about the drum recall is open when another phone dismisses that recall. The tap in the dialog
  // must not resolve the recall about the door instead.
  await recall('The door may stick');
  await app.tapText('Clothes Dryer');
  await app.see('The drum may crack');
  await app.tapText('DISMISS');
  const { lookupEntity } = await app.askAs(
    'owner',
    `{ lookupEntity(uuid: "${item}", typeName: "Asset") { ... on Asset { recalls { id title } } } }`,
  );
  const drum = lookupEntity.recalls.find(({ title }: { title: string }) => title === 'The drum may crack');
  await app.trouble('server-error', 'query AssetQuery');
  await app.away(10, () =>
    app.askAs('owner', `mutation { recall_statusUpdate(id: "${drum.id}", status: rejected) { __typename } }`),
  );
  await app.see('The door may stick');
  // The wait for the answer is set up before the tap. Set up afterwards, it could miss a fast
  // answer and hang.
  const answered = app.answerTo('recall_statusUpdate');
  await app.tapText('RECALL RESOLVED');
  await answered;
  await app.back();
  // The first recall is resolved and the drum recall is rejected, so only the door recall is open.
  // If the tap had resolved the door recall, this text would be gone.
  await app.see('1 RECALLED PRODUCT');

  await app.tapText('Clothes Dryer');
  await app.tapText('DISMISS');
  await app.tapText('RECALL RESOLVED');
  await app.seeNoMore('This Clothes Dryer may be recalled.');
  await app.control('asset-image-pushpin').waitFor();
  await app.back();
  await app.seeNoMore('1 RECALLED PRODUCT');
});
