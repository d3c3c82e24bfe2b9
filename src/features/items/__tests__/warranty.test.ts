/*
 * Pins down how warranty dates and periods become text, colours and a count of days left. One
 * fixed instant stands for the present, and calls that depend on the calendar day run inside
 * `onPhone`, so the results rest neither on the day nor on the zone of the machine that runs them.
 * The three tables cover whole months around today, the summary with its condition, and the notice
 * that a warranty runs out soon.
 */
import { inTimeZone } from '@/lib/testing/timeZone';
import {
  expiryDistanceText,
  type Warranty,
  warrantyCondition,
  warrantyExpiringSoonDays,
  warrantySummary,
} from '../warranty';

// On a phone in Los Angeles it is still the evening of 31 January, but in UTC already 1 February.
const now = Date.parse('2024-02-01T04:00:00Z');
const onPhone = <T>(steps: () => T) => inTimeZone('America/Los_Angeles', steps);
/**
 * Gives plain numbers with a month that counts from 1, so '2024-02-29' becomes year 2024, month 2,
 * day 29. No `Date` is made, so no time zone can shift the day.
 */
const date = (text: string) => {
  const [year, month, day] = text.split('-').map(Number);
  return { year, month, day };
};
const days = (value: number) => ({ unit: 'days', value });
const months = (value: number) => ({ unit: 'months', value });
const years = (value: number) => ({ unit: 'years', value });

// Today is 31 January here. 29 February is therefore less than a month away and gives no text,
// while 1 March gives '1 MONTH'. Counting from the UTC day, 1 February, would make 31 December a
// month and a day ago instead of exactly one month.
test.each([
  ['until', '2024-02-29', undefined],
  ['until', '2024-03-01', '1 MONTH'],
  ['until', '2025-04-01', '1 YEAR 2 MONTHS'],
  ['until', '2026-02-01', '2 YEARS'],
  ['since', '2023-12-31', '1 MONTH'],
  ['since', '2024-01-15', undefined],
])('whole months %s %s: %p', (side, day, text) => {
  expect(onPhone(() => expiryDistanceText(date(day), side === 'since', now))).toBe(text);
});

// The two rows without exact text fix the limit between yellow and green: 3 of 12 months left is
// still yellow, 4 of 12 is green. Zero days left is already red, though the text does not yet say
// expired.
test.each<[string, Warranty, string | undefined, string]>([
  ['for life', { isForLife: true, duration: years(2) }, undefined, 'green'],
  [
    'running',
    { duration: years(2), expirationPeriod: months(14), expirationDate: date('2025-04-01') },
    '2 YEARS (EXPIRES IN 1 YEAR 2 MONTHS)',
    'green',
  ],
  [
    'in its last month',
    { duration: years(1), expirationPeriod: days(20), expirationDate: date('2024-02-20') },
    '1 YEAR (EXPIRES IN 20 DAYS)',
    'yellow',
  ],
  ['a quarter left', { duration: months(12), expirationPeriod: months(3) }, expect.anything(), 'yellow'],
  ['a third left', { duration: years(1), expirationPeriod: months(4) }, expect.anything(), 'green'],
  ['last day', { duration: years(1), expirationPeriod: days(0) }, '1 YEAR (EXPIRES IN 0 DAYS)', 'red'],
  [
    'expired',
    { duration: years(1), expirationPeriod: days(-3), expirationDate: date('2024-01-28') },
    '1 YEAR (LIKELY EXPIRED)',
    'red',
  ],
  ['of unknown end', { duration: years(1) }, '1 YEAR', 'unknown'],
])('a warranty %s', (_, warranty, text, condition) => {
  const summary = onPhone(() => warrantySummary(warranty, now));
  // `toEqual` is needed because some rows expect `expect.anything()`, which `toBe` would compare
  // by identity. That matcher still rejects a missing text.
  expect(summary?.isForLife ? undefined : summary?.duration).toEqual(text);
  expect(warrantyCondition(warranty)).toBe(condition);
});

// The time left at which the notice starts depends on the duration: with the same end date, 24
// months gives 80 days but 6 months gives nothing. A duration in weeks gives nothing even 12 days
// before the end.
test.each([
  [days(10), '2024-02-13', 12],
  [months(24), '2024-04-21', 80],
  [months(6), '2024-04-21', undefined],
  [years(2), '2024-04-11', 70],
  [years(2), '2024-05-01', undefined],
  [{ unit: 'weeks', value: 8 }, '2024-02-13', undefined],
])('a warranty of %j that ends on %s runs out soon: %p days', (duration, day, left) => {
  const warranty = { duration, expirationDate: date(day), expiration: { days: 1, months: 0, years: 0 } };
  expect(onPhone(() => warrantyExpiringSoonDays(warranty, now))).toBe(left);
  // With all three parts of `expiration` at zero there is no notice, although the end date still
  // lies ahead.
  const over = { ...warranty, expiration: { days: 0, months: 0, years: 0 } };
  expect(warrantyExpiringSoonDays(over, now)).toBeUndefined();
});
