/*
 * Checks small rules about items: names, alert status, warranty, summary sections, support links
 * and label errors. The tests pass partial items straight to the functions and compare the
 * results, without a store.
 */
import { inTimeZone } from '@/lib/testing/timeZone';
import { itemHelpAvailable } from '../helpCenter';
import { rejectionMessage } from '../labelErrors';
import { webAppProductUrl } from '../links';
import { assetDisplayName, itemKindInSentence } from '../names';
import { assetAlertStatus, isWarrantyEnding } from '../status';
import { homeSummarySections } from '../statusSummary';

test('an item is named after the best known detail', () => {
  // An empty nickname is skipped, and the tag's name comes before the model number.
  expect(assetDisplayName({ nickname: '', tagName: 'Oven', modelNumber: 'X1' })).toBe('Oven');
  // In New York this is 20:00 on 7 March, so the date must be taken in local time, not in UTC.
  const inTheEvening = { createdAt: '2024-03-08T01:00:00Z' };
  expect(inTimeZone('America/New_York', () => assetDisplayName(inTheEvening))).toBe('03/07/2024');
  expect(assetDisplayName({})).toBe('');
  expect(itemKindInSentence({ tag: { name: 'Dishwasher' } })).toBe('dishwasher');
});

// A notified recall outranks the processing status, but a dismissed one does not hide the errored
// label.
test.each([
  [{ alertStatus: 'processing', recalls: [{ status: 'notified' }] }, 'status/recalled'],
  [{ alertStatus: 'errored', recalls: [{ status: 'dismissed' }] }, 'status/rejected'],
  [{ alertStatus: 'processing' }, 'status/processing'],
  [{ alertStatus: null, recalls: null }, undefined],
])('the alert status of %j is %p', (item, status) => {
  expect(assetAlertStatus(item)).toBe(status);
});

test('a typical warranty of unknown length never runs out', () => {
  // Without a duration, `approximate` alone makes the difference between these two results.
  const neutral = { state: 'neutral', duration: null };
  expect(isWarrantyEnding({ warrantyState: { ...neutral, approximate: true } })).toBe(false);
  expect(isWarrantyEnding({ warrantyState: { ...neutral, approximate: false } })).toBe(true);
});

test('the status summary gives sections for home', () => {
  const [a, b, c] = [{ uuid: 'a' }, { uuid: 'b' }, { uuid: 'c' }];
  const summary = {
    recall: { recalled: { assets: [a] } },
    warranty: { neutral: { assets: [a, b, b] } },
    task: { due: { assets: [b] }, past_due: { assets: [c, b] } },
  };
  const sections = homeSummarySections(summary, { viewed: ['c'], created: [] });
  // `b` is both due and past due but is listed once, and `c` stays although it was viewed.
  expect(sections.due).toEqual([b, c]);
  expect(sections.questions).toEqual([]);
});

test("the link to an item's support page is encoded, so that texts can contain it", () => {
  const item = { manufacturerName: 'Smith Lee', modelNumber: '100%/A' };
  // `%` becomes `%25` and `/` becomes `%2F`. An unencoded slash would split the model number into
  // two path segments.
  expect(webAppProductUrl(item)).toMatch(/example\/product-support\/Smith%20Lee\/100%25%2FA$/);
});

test('a rejected label is explained, and help is offered where there is some', () => {
  expect(rejectionMessage(12)).toMatch(/could not be read/);
  expect(rejectionMessage('N2')).toMatch(/could not detect a product label/);
  expect(rejectionMessage(null)).toBeUndefined();
  expect(itemHelpAvailable({ tag: { uuid: '579aba41-663f-4a94-8e80-29499f7a82ae' } })).toBe(true);
  expect(itemHelpAvailable({ assetHelpCenterAvailable: false, tag: { uuid: 'other' } })).toBe(false);
});
