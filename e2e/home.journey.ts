/*
 * Checks that the home screen follows the chosen home, and that its notices lead to an item and
 * back. The groups' counts tell the two homes apart: Kitchen has 7 in one and 2 in the other.
 */
import assert from 'node:assert/strict';
import { journey } from './harness';

journey('switching between two homes shows the groups of each', { as: 'owner' }, async app => {
  await app.see('12 Alder Lane');
  await app.groupCard('Kitchen').getByText('7', { exact: true }).waitFor();

  await app.tap('properties-list-text');
  await app.page.getByPlaceholder('SEARCH').fill('cabin');
  await app.seeNoMore('ALDER LANE');
  await app.tapText('LAKE CABIN');

  await app.see('88 Pine Point Road');
  await app.groupCard('Kitchen').getByText('2', { exact: true }).waitFor();
  await app.groupCard('Examples').scrollIntoViewIfNeeded();

  // The choice of home must survive a fresh start of the app.
  await app.page.reload();
  await app.see('88 Pine Point Road');
  await app.tap('properties-list-text');
  await app.tapText('ALDER LANE');
  await app.see('12 Alder Lane');
  await app.groupCard('Kitchen').getByText('7', { exact: true }).waitFor();
  assert.deepEqual(app.problems, []);
});

journey('an entry that needs attention opens its item', { as: 'owner' }, async app => {
  await app.see('1 RECALLED PRODUCT');
  await app.tapText('VIEW ALL');
  await app.see('EXPIRING WARRANTIES');

  await app.tapText('Kitchen Fridge');
  await app.see('ITEM DETAIL');
  await app.see('Kitchen Fridge');
  // Each step back must reveal the screen before it, first the list of notices, then home.
  await app.page.goBack();
  await app.see('EXPIRING WARRANTIES');
  await app.page.goBack();
  await app.see('LAST VIEWED');
  assert.deepEqual(app.problems, []);
});
