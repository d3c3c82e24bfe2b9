/*
 * Checks how dates are parsed, compared with today and written out. The zone-dependent cases run
 * inside `inTimeZone`, and the clock is passed in as `now`, so the results do not depend on the
 * machine or the day of the run.
 */
import {
  formatDateParts,
  formatLongDate,
  formatShortLocalDate,
  formatUtcDate,
  parseUtcDate,
  relativeDueDateText,
} from '../dates';
import { inTimeZone } from '../testing/timeZone';

test('a date without a time zone is read as UTC, and other texts as no date', () => {
  // "2024-13-07" has the right shape, but there is no month 13.
  for (const text of [null, '', 'tomorrow', '2024-13-07', 'Task 1']) {
    expect(parseUtcDate(text)).toBeUndefined();
  }
  // Read as local time, 12:00 in Los Angeles would be 20:00 UTC, so a wrong reading shows up here.
  inTimeZone('America/Los_Angeles', () => {
    const noon = '2024-03-07T12:00:00.000Z';
    for (const text of ['2024-03-07T12:00:00Z', '2024-03-07T12:00:00', '2024-03-07T14:00:00+02:00']) {
      expect(parseUtcDate(text)?.toISOString()).toBe(noon);
    }
    // A date alone is midnight UTC, which is still March 6 in Los Angeles. The UTC day must be
    // shown.
    expect(formatUtcDate(parseUtcDate('2024-03-07') as Date)).toBe('03/07/2024');
  });
});

// Due dates are stored as noon UTC. In both rows it is March 7 on the phone, but another day in UTC.
test.each([
  ['America/Los_Angeles', '2024-03-08T01:00:00Z'],
  ['Asia/Tokyo', '2024-03-06T23:00:00Z'],
])('relative days count from the day the phone shows in %s', (zone, clock) => {
  const now = Date.parse(clock);
  const textOf = (day: string) => relativeDueDateText(parseUtcDate(`2024-${day}T12:00:00Z`), now);
  inTimeZone(zone, () => {
    // Today is March 7 and 2024 is a leap year, so February 29 is 7 days ago. February 28 is 8
    // days away and appears as a date.
    expect(['02-28', '02-29', '03-06', '03-07', '03-08', '03-14', '03-15'].map(textOf)).toEqual([
      '02/28/2024',
      '7 days ago',
      'Yesterday',
      'Today',
      'Tomorrow',
      'In 7 days',
      '03/15/2024',
    ]);
    expect(formatShortLocalDate(now)).toBe('3/7/2024');
  });
  expect(relativeDueDateText(undefined, now)).toBe('Never');
});

// A day without its month is dropped, and a date with no known part gives undefined, not an empty
// text.
test.each([
  [{ year: 2021, month: 3, day: 7 }, '3/7/2021', 'March 7, 2021'],
  [{ year: 2021, month: 3, day: null }, '3/2021', 'March 2021'],
  [{ year: 2021, day: 7 }, '2021', '2021'],
  [{ year: null, month: null, day: null }, undefined, undefined],
])('the date %j shows its known parts', (date, short, long) => {
  expect([formatDateParts(date), formatLongDate(date)]).toEqual([short, long]);
});
