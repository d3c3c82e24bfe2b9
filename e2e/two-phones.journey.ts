/** Another member saves a change while a form is open on this phone. Both changes must be kept. */
import assert from 'node:assert/strict';
import { type App, journey } from './harness';

/**
 * Has to match the fields selected in `household`. `purchase` is a plain object because it is only
 * compared as a whole.
 */
interface Household {
  id: string;
  nickname: string;
  address: { street1: string };
  serviceProviders: { id: string; companyName: string; readOnly: boolean }[];
  assetGroups: { uuid: string; name: string; assets: { id: string; nickname: string; purchase: object }[] }[];
}

/**
 * Called once at the start, for the ids that the partner's changes need, and once at the end, for
 * what the backend holds after both members have saved.
 */
async function household(app: App): Promise<Household> {
  const provider = 'id companyName readOnly';
  const item = 'id nickname purchase { price notes store { name location } }';
  const home = `id nickname address { street1 } serviceProviders { ${provider} } assetGroups { uuid name assets { ${item} } }`;
  return (await app.askAs('owner', `{ me { property { ${home} } } }`)).me.property;
}
/**
 * Searches all groups, so the item is found wherever it is kept. The result is undefined if no
 * item has this nickname.
 */
const toasterIn = ({ assetGroups }: Household) =>
  assetGroups.flatMap(({ assets }) => assets).find(({ nickname }) => nickname === "Grandma's toaster");

journey("saving an open form keeps another member's corrections", { as: 'owner' }, async app => {
  const partnerSaves = (change: string) => app.askAs('owner', `mutation { ${change} { __typename } }`);
  await app.groupCard('Garage').waitFor();
  const home = await household(app);

  await app.tap('asset-groups-edit');
  const garage = home.assetGroups.find(({ name }) => name === 'Garage');
  const office = home.assetGroups.find(({ name }) => name === 'Office');
  // The partner renames the group after the editing screen has opened. This phone therefore still
  // drags it as "Garage" below.
  await partnerSaves(`assetGroup_update(id: "${garage?.uuid}", name: "Workshop")`);
  await partnerSaves(`assetGroup_update(id: "${office?.uuid}", name: "Office", sortOrder: 0)`);
  await app.control('Move Laundry').hover();
  // Listening begins before the drag, so a quick answer is not missed.
  await Promise.all([
    app.answerTo('"AssetGroupUpdate"'),
    app.control('Move Garage').dragTo(app.control('Move Laundry'), { steps: 10 }),
  ]);
  await app.tap('asset-groups-done-button');

  // Used twice on purpose: number 14 arrives before the form opens, number 16 while it is open.
  // Saving only a new name must leave 16 in place, not restore the 14 that the form was opened
  // with.
  const move = (street: string) =>
    partnerSaves(`property_update(id: "${home.id}", address: { street1: "${street}", region: "CO" })`);
  await move('14 Alder Lane');
  await app.tap('properties-list-text');
  await app.see('14 Alder Lane');
  await app.tap('properties-view-manage-property');
  await app.tapText('ALDER LANE');
  // The form has to be on the screen before the partner moves the home again, or it could open
  // with the new address.
  await app.control('property-input-city').waitFor();
  await move('16 Alder Lane');
  await app.type('property-input-display-name', 'Our House');
  await app.tap('properties-done-button');
  await app.see('OUR HOUSE');
  await app.back();

  await app.openFromDrawer('Service Providers');
  const provider = home.serviceProviders.find(({ readOnly }) => !readOnly);
  await app.tapText(provider?.companyName ?? '');
  await app.tap('service-provider-button-edit');
  await partnerSaves(`serviceProvider_update(id: "${provider?.id}", mobilePhone: "303-555-0188")`);
  await app.type('service-provider-edit-input-notes', 'Rings back');
  await app.tap('service-provider-update-button');
  await app.see('303-555-0188');
  await app.see('Rings back');
  await app.back();
  await app.back();

  await app.openItem('Kitchen', "Grandma's toaster");
  await app.tap('purchase-details-tab');
  await app.tap('purchase-data-add');
  // The partner fills in the store's location and this phone its name. Both belong to the same
  // `store` object, so replacing it as a whole would lose one of them.
  const bought = 'purchase: { price: "450", store: { location: "Pearl Street" } }';
  await partnerSaves(`asset_update(id: "${toasterIn(home)?.id}", ${bought})`);
  await app.type('purchase-details-edit-notes-input', 'Takes two slices');
  await app.type('purchase-details-edit-store-name-input', 'Copper Kettle');
  await Promise.all([app.answerTo('"AssetUpdate"'), app.tap('purchase-data-main-submit-btn')]);

  const now = await household(app);
  assert.deepEqual([now.nickname, now.address.street1], ['Our House', '16 Alder Lane']);
  // Office comes first through the partner's sorting, Workshop carries the partner's name and
  // stands before Laundry through this phone's drag.
  assert.deepEqual(
    now.assetGroups.slice(0, 4).map(({ name }) => name),
    ['Office', 'Kitchen', 'Workshop', 'Laundry'],
  );
  assert.deepEqual(toasterIn(now)?.purchase, {
    price: '450',
    notes: 'Takes two slices',
    store: { name: 'Copper Kettle', location: 'Pearl Street' },
  });
});
