/** In these journeys answers take seconds, as on many phones, and the user does not wait for them. */
import assert from 'node:assert/strict';
import { type App, journey } from './harness';

/**
 * Long enough for the journeys to tap and type while a save is under way.
 */
const LATE_MS = 1500;

/** Delays all GraphQL requests from now on. */
const slowDown = (app: App) =>
  app.page.route(
    url => url.pathname.startsWith('/graphql'),
    async route => {
      // This waits in the test's process, so each request is delayed on its own and several can be
      // pending at once.
      await new Promise(resolve => setTimeout(resolve, LATE_MS));
      await route.fallback();
    },
  );

interface Held {
  me: {
    property: {
      serviceProviders: { companyName: string | null; lastName: string | null }[];
      propertyAccess: { recipientEmail: string; shareType: string }[];
      assetGroups: { name: string }[];
    };
  };
}
/**
 * Asks the backend as the owner instead of reading the screen, because the screen may show a
 * change before it is saved.
 */
const untilHeld = (app: App, isHeld: (home: Held['me']['property']) => boolean) =>
  app.untilHeld<Held>(
    () =>
      app.askAs(
        'owner',
        `{ me { property {
          serviceProviders { companyName lastName }
          propertyAccess { recipientEmail shareType }
          assetGroups { name } } } }`,
      ),
    ({ me }) => isHeld(me.property),
  );

journey('a user who never waits for an answer loses no change', { as: 'owner' }, async app => {
  const field = (name: string) => app.control(`service-provider-edit-input-${name}`);
  await app.openFromDrawer('Service Providers');
  await app.tapText('Tom Okafor');
  // The delay starts only after the provider's page is open, so that just the steps below are
  // slowed down.
  await slowDown(app);

  // If the form is reopened while a change is still being saved, it shows the new value.
  await app.tap('service-provider-button-edit');
  await field('company-name').fill('Okafor & Daughters');
  await app.tap('service-provider-update-button');
  await app.tap('nav-x-back-button');
  await app.tap('service-provider-button-edit');
  assert.equal(await field('company-name').inputValue(), 'Okafor & Daughters');
  await field('last-name').fill('Okafor-Ruiz');
  await app.tap('service-provider-update-button');
  // If the user types more during the save, the form stays open, so that the new text can be saved, too.
  await field('last-name').press('End');
  // Four characters at 200 ms take about 800 ms, which fits into the 1500 ms before the save even
  // reaches the backend.
  await field('last-name').pressSequentially(' Jr.', { delay: 200 });
  // Waits for the first save, which holds the name without ' Jr.'. Both fields must match in one
  // provider, so the second save can't have undone the first.
  await untilHeld(app, ({ serviceProviders }) =>
    serviceProviders.some(one => one.companyName === 'Okafor & Daughters' && one.lastName === 'Okafor-Ruiz'),
  );
  // The finished save must neither close the form nor replace the longer text.
  await app.see('UPDATE');
  assert.equal(await field('last-name').inputValue(), 'Okafor-Ruiz Jr.');
  await app.tap('service-provider-update-button');
  await app.at('/service-provider');
  await app.see('Tom Okafor-Ruiz Jr.');
  await app.back();
  await app.back();

  // The user gives full access and takes it back without waiting. The saves must be sent in this order.
  await app.tap('properties-list-text');
  await app.tap('properties-view-manage-property');
  await app.tapText('ALDER LANE');
  await app.tap('share-property-button');
  // Read-only access comes last, so it has to win. If the two saves overtook each other, the
  // reader would be left with full access.
  for (const choice of ['Full access', 'Read-only access']) {
    await app.tapText('reader@example.test');
    await app.tapText(choice);
    await app.tapText('SAVE');
    await app.back();
  }
  await app.back();
  await app.back();
  await app.back();

  // Signing out must wait for the save that is still running.
  await app.openGroup('Laundry');
  await app.tap('asset-edit-group');
  await app.type('Group', 'Wash Room');
  await app.tap('asset-group-done-button');
  await app.page.goBack();
  await app.page.goBack();
  await app.openFromDrawer('Sign Out');
  await app.tapText('SIGN OUT');
  await app.see('fix it faster');
  // Both changes are checked after signing out, when the app can no longer repeat a lost save.
  await untilHeld(
    app,
    ({ assetGroups, propertyAccess }) =>
      assetGroups.some(({ name }) => name === 'Wash Room') &&
      propertyAccess.some(
        one => one.recipientEmail === 'reader@example.test' && one.shareType === 'read_only',
      ),
  );
  assert.deepEqual(app.problems, []);
});

interface Group {
  name: string;
  contents: { title: string }[];
  assets: { nickname: string; installation: { installer: { firstName: string } | null } | null }[];
}

journey('a choice made for a form during its save is kept', { as: 'owner' }, async app => {
  const groups = `{ me { property { assetGroups {
    name contents { title } assets { nickname installation { installer { firstName } } }
  } } } }`;
  // Passes when a single group meets the whole condition, so a name and a title found in different
  // groups don't count.
  const untilGroup = (isHeld: (group: Group) => boolean) =>
    app.untilHeld(
      () => app.askAs('owner', groups),
      ({ me }) => me.property.assetGroups.some(isHeld),
    );

  await app.openGroup('Kitchen');
  await app.tapText('Materials');
  await app.tap('asset-edit-button');
  await slowDown(app);
  await app.type('edit-file-input-title', 'Paints');
  // Registered before the tap that sends the save, so the answer can't be missed.
  const renamed = app.answerTo('content_update');
  await app.tap('files-update-button');
  await app.tap('files-added-to');
  // The list of groups is open when the answer arrives. The choice made afterwards must still
  // reach the form and not be overwritten by the saved state.
  await renamed;
  await app.tapText(/^Garage/);
  await app.tap('files-update-button');
  // The new title inside Garage shows that the second save moved the file and kept the first
  // change.
  await untilGroup(({ name, contents }) => name === 'Garage' && contents.some(one => one.title === 'Paints'));
  await app.back();

  await app.tapText("Grandma's toaster");
  await app.tap('purchase-details-tab');
  await app.tap('purchase-data-add');
  await app.type('purchase-details-edit-notes-input', 'Takes two slices');
  const noted = app.answerTo('"AssetUpdate"');
  await app.tap('purchase-data-main-submit-btn');
  // Opens the choice of installer while the notes are still being saved, the same overlap as above
  // on another form.
  await app.tap('purchase-details-edit-installer-input');
  await noted;
  await app.tapText('ROSA VELEZ');
  await app.tap('purchase-data-main-submit-btn');
  // The nickname ties the installer to the toaster. Assets without an installation or installer
  // yield undefined and don't match.
  await untilGroup(({ assets }) =>
    assets.some(
      one => one.installation?.installer?.firstName === 'Rosa' && one.nickname === "Grandma's toaster",
    ),
  );
});
