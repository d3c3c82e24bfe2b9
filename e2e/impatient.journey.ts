/** Answers take seconds, as on many phones, and the person waits for none of them. */
import assert from 'node:assert/strict';
import { type App, journey } from './harness';

const LATE_MS = 2000;

/** From now on each answer comes late. */
const slowDown = (app: App) =>
  app.page.route(
    url => url.pathname.startsWith('/graphql'),
    async route => {
      await new Promise(resolve => setTimeout(resolve, LATE_MS));
      await route.fallback();
    },
  );

/** Asks as another phone until the backend has it. */
async function untilHeld<T>(ask: () => Promise<T>, isHeld: (answer: T) => boolean) {
  for (let tries = 0; tries < 30; tries += 1) {
    const answer = await ask();
    if (isHeld(answer)) return answer;
    await new Promise(resolve => setTimeout(resolve, 500));
  }
  assert.fail(`The backend has only ${JSON.stringify(await ask())}`);
}

journey('whoever does not wait loses nothing', { as: 'owner' }, async app => {
  await app.openFromDrawer('Service Providers');
  await app.tapText('Tom Okafor');
  await app.tap('service-provider-button-edit');
  await slowDown(app);
  const field = (name: string) => app.control(`service-provider-edit-input-${name}`);
  await field('company-name').fill('Okafor & Daughters');
  await app.tap('service-provider-update-button');
  await app.tap('nav-x-back-button');
  await app.tap('service-provider-button-edit');
  assert.equal(await field('company-name').inputValue(), 'Okafor & Daughters');
  await field('last-name').fill('Okafor-Ruiz');
  await app.tap('service-provider-update-button');
  await app.tap('nav-x-back-button');
  await app.screenshot('impatient-1');
  const providers = '{ me { property { serviceProviders { lastName companyName } } } }';
  await untilHeld(
    () => app.askAs('owner', providers),
    ({ me }) =>
      me.property.serviceProviders.some(
        (one: any) => one.lastName === 'Okafor-Ruiz' && one.companyName === 'Okafor & Daughters',
      ),
  );
  await app.see('Tom Okafor-Ruiz');
  await app.screenshot('impatient-2');
  assert.deepEqual(app.problems, []);
});

journey('room', { as: 'owner' }, async app => {
  await app.openGroup('Laundry');
  await app.tap('asset-edit-group');
  await app.screenshot('room-0');
  await slowDown(app);
  const name = () => app.page.getByRole('textbox').locator('visible=true').last();
  await name().fill('Wash room');
  await app.tap('asset-group-done-button');
  await new Promise(r => setTimeout(r, 700));
  await name().fill('Laundry');
  await app.screenshot('room-1');
  const q = '{ me { property { assetGroups { name } } } }';
  for (let i = 0; i < 14; i++) {
    await new Promise(r => setTimeout(r, 1000));
    console.log(i, JSON.stringify((await app.askAs('owner', q)).me.property.assetGroups), app.page.url());
    if (i === 7) { await app.screenshot('room-2'); await app.tap('asset-group-done-button'); }
  }
  await app.screenshot('room-3');
});
