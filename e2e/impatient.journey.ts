/** Answers take seconds, as on many phones, and the person waits for none of them. */
import assert from 'node:assert/strict';
import { type App, journey } from './harness';

const LATE_MS = 2000;

/** From now on each answer comes late. */
const slowDown = (app: App) =>
  app.page.route(
    url => url.pathname.startsWith('/graphql'),
    async route => {
      // The request itself is held back, so the backend learns of a change only after the delay.
      await new Promise(resolve => setTimeout(resolve, LATE_MS));
      // Unlike continue, fallback hands the request to route handlers registered earlier, so they
      // still apply.
      await route.fallback();
    },
  );

/** Asks as another phone until the backend has it. */
async function untilHeld<T>(ask: () => Promise<T>, isHeld: (answer: T) => boolean) {
  // Thirty tries with pauses of 500 ms give the backend about 15 seconds, plus the time of the
  // requests. That leaves room for several saves of LATE_MS each.
  for (let tries = 0; tries < 30; tries += 1) {
    const answer = await ask();
    if (isHeld(answer)) return answer;
    await new Promise(resolve => setTimeout(resolve, 500));
  }
  // One more question puts the latest state into the message. The failure throws, so callers get
  // an answer that passed isHeld or none at all.
  assert.fail(`The backend has only ${JSON.stringify(await ask())}`);
}

journey('whoever does not wait loses nothing', { as: 'owner' }, async app => {
  await app.openFromDrawer('Service Providers');
  await app.tapText('Tom Okafor');
  await app.tap('service-provider-button-edit');
  // The delay starts once the form is open, so it affects the saves and not the way there.
  await slowDown(app);
  const field = (name: string) => app.control(`service-provider-edit-input-${name}`);
  await field('company-name').fill('Okafor & Daughters');
  await app.tap('service-provider-update-button');
  await app.tap('nav-x-back-button');
  await app.tap('service-provider-button-edit');
  // The form was closed and reopened before the first answer, so the new company name must come
  // from the phone and not from the backend.
  assert.equal(await field('company-name').inputValue(), 'Okafor & Daughters');
  await field('last-name').fill('Okafor-Ruiz');
  await app.tap('service-provider-update-button');
  await app.tap('nav-x-back-button');
  await app.screenshot('impatient-1');
  const providers = '{ me { property { serviceProviders { lastName companyName } } } }';
  // Both values must be on the same record. A second save that sent the old company name along
  // would undo the first, and this would fail.
  await untilHeld(
    () => app.askAs('owner', providers),
    ({ me }) =>
      me.property.serviceProviders.some(
        (one: Record<string, string>) =>
          one.lastName === 'Okafor-Ruiz' && one.companyName === 'Okafor & Daughters',
      ),
  );
  await app.see('Tom Okafor-Ruiz');
  await app.screenshot('impatient-2');
  assert.deepEqual(app.problems, []);
});

interface Group {
  name: string;
  contents: { title: string }[];
  assets: { nickname: string; installation: { installer: { firstName: string } | null } | null }[];
}

journey('what is chosen for a form during its save stays with it', { as: 'owner' }, async app => {
  const groups = `{ me { property { assetGroups {
    name contents { title } assets { nickname installation { installer { firstName } } }
  } } } }`;
  const untilGroup = (isHeld: (group: Group) => boolean) =>
    untilHeld(
      () => app.askAs('owner', groups),
      ({ me }) => me.property.assetGroups.some(isHeld),
    );

  await app.openGroup('Kitchen');
  await app.tapText('Materials');
  await app.tap('asset-edit-button');
  await slowDown(app);
  await app.type('edit-file-input-title', 'Paints');
  // The wait is set up before the tap that saves. It is awaited only after the group list has been
  // opened, so the answer arrives while the list is open.
  const renamed = app.answerTo('content_update');
  await app.tap('files-update-button');
  await app.tap('files-added-to');
  await renamed;
  await app.tapText(/^Garage/);
  await app.tap('files-update-button');
  // The title comes from the first save and the group from the second, so finding 'Paints' in
  // Garage proves that neither was lost.
  await untilGroup(({ name, contents }) => name === 'Garage' && contents.some(one => one.title === 'Paints'));
  await app.back();

  await app.tapText("Grandma's toaster");
  await app.tap('purchase-details-tab');
  await app.tap('purchase-data-add');
  await app.type('purchase-details-edit-notes-input', 'Takes two slices');
  // The same overlap as above, now with the list of installers: it is opened during the save of
  // the notes, and the choice is made after the answer.
  const noted = app.answerTo('"AssetUpdate"');
  await app.tap('purchase-data-main-submit-btn');
  await app.tap('purchase-details-edit-installer-input');
  await noted;
  await app.tapText('ROSA VELEZ');
  await app.tap('purchase-data-main-submit-btn');
  await untilGroup(({ assets }) =>
    assets.some(
      one => one.installation?.installer?.firstName === 'Rosa' && one.nickname === "Grandma's toaster",
    ),
  );
});
