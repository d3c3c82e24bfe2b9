/*
 * Opens the app by addresses typed into the browser and checks where the user lands. Bad addresses
 * must end at the home screen, and an item's link must open the item, even if the user has to sign
 * in first.
 */
import assert from 'node:assert/strict';
import { journey, password } from './harness';

journey('a foreign or malformed address opens nothing', { as: 'owner' }, async app => {
  // The second address ends in an incomplete percent escape, which makes `decodeURIComponent`
  // throw.
  for (const address of ['/web?uri=https://example.test&screenTitle=BANK', '/property/any/asset/%E0%A4%A']) {
    await app.page.goto(app.url + address);
    await app.control('groups-array-element-Kitchen').waitFor();
  }
});

journey('a link to an item opens it, at once or after signing in', { as: 'owner' }, async app => {
  await app.tapText('Clothes Dryer');
  await app.page.waitForURL(/asset/);
  const item = new URL(app.page.url()).searchParams.get('id');

  await app.page.goto(`${app.url}/?asset=${item}`);
  // The slash matters: `/?asset=` in the link itself would already match a plain `asset`.
  await app.page.waitForURL(/\/asset/);
  await app.see('Clothes Dryer');
  await app.back();
  await app.openFromDrawer('Sign Out');
  await app.tapText('SIGN OUT');
  await app.control('first-launch-skip-tutorial').waitFor();

  await app.page.goto(`${app.url}/property/any/asset/${item}`);
  await app.tap('first-launch-skip-tutorial');
  await app.type('reset-password-input-login-email', 'owner@example.test');
  await app.type('signin-input-password', password);
  await app.tap('signin-login-button');
  await app.see('Clothes Dryer');
  assert.equal(new URL(app.page.url()).pathname, '/asset');
  await app.back();
  await app.see('12 Alder Lane');
});
