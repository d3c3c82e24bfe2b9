/*
 * Opens notifications from the feed and checks where they lead, then filters, extends and marks
 * the feed as read. Recalls and deleted homes are arranged on the backend directly, and the app
 * has to cope with what it finds there. Several requests are made to fail or stall first, to show
 * which actions must not depend on them.
 */
import assert from 'node:assert/strict';
import { type App, journey } from './harness';

/**
 * The text may match several notifications or a hidden element, so only the first visible match is
 * used.
 */
const first = (app: App, text: string | RegExp) => app.page.getByText(text).locator('visible=true').first();

journey('updates open at once, even if they belong to another home', { as: 'owner' }, async app => {
  await app.backend('POST', '/switches/recall', { item: 'Kitchen Fridge' });
  await app.page.reload();
  await app.tap('properties-list-text');
  await app.tapText('LAKE CABIN');
  await app.tapText('New updates since your last visit');
  const recall = /^Kitchen Fridge may have been recalled/;

  // The request that marks the notification as read fails. The tap must open the item anyway, without an
  // error message.
  await app.trouble('dropped', 'notification_read');
  await app.tapText(recall);
  await app.at('/asset');
  await app.see('CLEARPIPE PLUMBING');
  await app.back();

  // Marking as read stays unanswered for up to 20 seconds, and the task has to open and be
  // completed meanwhile.
  await app.trouble('delay', 'notification_read', { milliseconds: 20_000 });
  await first(app, 'Past due: Replace the water filter').click();
  await app.at('/task-detail');
  await app.see('Kitchen Fridge');
  await app.tap('complete_button');
  await Promise.all([app.answerTo('NotificationsQuery'), app.tap('prompt-modal-button-submit')]);

  await app.page.goto(app.url);
  await app.openFromDrawer('Updates');
  await first(app, /^Coming up/).waitFor();
  const { me } = await app.askAs('owner', '{ me { property { id } } }');
  await app.askAs('owner', `mutation { property_delete(id: "${me.property.id}") { __typename } }`);
  // The feed was loaded before the home was deleted, so it still offers a notification of a home
  // that is gone.
  await first(app, /^Coming up/).click();
  await app.dismiss('Alder Lane is no longer one of your homes.');
});

journey('the feed is filtered, extended and marked as read', { as: 'owner', edition: 'rendo' }, async app => {
  await app.tapText('New updates since your last visit');
  await app.tap('updates-filter-dropdown-open');
  await app.tap('updates-filter-value-product-recalls');
  await app.seeNoMore('REMINDER');
  await app.tapText('RECALLED');
  await app.at('/asset');
  await app.back();
  // The filter survives the visit to the item, but not leaving the feed and opening it again,
  // which shows RECENT FIRST.
  await app.see('PRODUCT RECALLS ONLY');
  await app.see('SHOW MORE UPDATES');
  await app.back();
  await app.tapText('New updates since your last visit');
  await app.see('RECENT FIRST');

  // The wheel scrolls whatever lies under the pointer, so the pointer is placed over the feed
  // first.
  await app.page.mouse.move(200, 600);
  while (!(await app.text('SHOW MORE UPDATES').isVisible())) await app.page.mouse.wheel(0, 1000);
  await app.trouble('dropped', 'NotificationsQuery');
  await app.tapText('SHOW MORE UPDATES');
  await app.dismiss(/^More updates could not be loaded/);
  const loadedAfter = async (cause: Promise<unknown>) => {
    // `cause` has already started when it is passed in, but listening begins in the same turn,
    // before an answer can arrive.
    const [answer] = await Promise.all([app.answerTo('NotificationsQuery'), cause]);
    return (await answer.json()).data.me.notifications.length;
  };
  assert.equal(await loadedAfter(app.tapText('SHOW MORE UPDATES')), 110);
  // Returning to the app refreshes the feed, which must keep its extended length and not shrink to
  // the first portion.
  assert.equal(await loadedAfter(app.away(0)), 110);

  await app.trouble('dropped', 'notification_read');
  await app.tap('updates-mark-all-as-read');
  await app.dismiss(/^The updates were not marked as read/);
  await app.tap('updates-mark-all-as-read');
  await app.back();
  await app.control('home-header-drawer-menu').waitFor();
  await app.seeNoMore('New updates since your last visit');
});
