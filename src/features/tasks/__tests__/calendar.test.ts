/** A completion belongs to the day on the phone's calendar. A due date belongs to the day in UTC. */
import { inTimeZone } from '@/lib/testing/timeZone';
import { completionLabel } from '../detail/history';
import type { TimelineType } from '../events';
import { filterTasksByText, tasksByYear } from '../timeline/grouping';

/**
 * Los Angeles is behind UTC, so a late evening there already has the next day's date in UTC.
 * Mixing up the two calendars therefore changes the results.
 */
const westOfUtc = <T>(steps: () => T) => inTimeZone('America/Los_Angeles', steps);

test.each([
  ['2024-03-07', '2024-03-07', 'Today'],
  ['2024-03-06', '2024-03-07', 'Yesterday'],
  ['2024-03-01', '2024-03-08', '7 days prior'],
  ['2024-03-01', '2024-03-09', '1 week prior'],
  ['2024-03-01', '2024-04-04', '4 weeks prior'],
  ['2024-03-01', '2024-04-05', '1 month prior'],
  ['2023-12-31', '2024-02-29', '2 months prior'],
  ['2023-01-15', '2024-01-14', '11 months prior'],
  ['2023-01-15', '2024-02-14', '12 months prior'],
  ['2023-01-15', '2024-02-15', '1 year prior'],
  ['2020-02-29', '2022-02-28', '2 years prior'],
  ['2004-03-07', '2024-03-06', '19 years prior'],
  ['2004-03-07', '2024-03-07', ''],
  ['last spring', '2024-03-07', ''],
])('a completion late on %s reads, just after midnight on %s, "%s"', (completion, day, label) => {
  // Both times fall on the named local days. For 6 and 7 March they are only 40 minutes apart and
  // share one UTC day, yet the label must be "Yesterday".
  const now = Date.parse(`${day}T00:10:00-08:00`);
  expect(westOfUtc(() => completionLabel(`${completion}T23:30:00-08:00`, now))).toBe(label);
});

/**
 * The first task tells the two calendars apart. Its due date is still 30 September in Los Angeles
 * but must count as October, while its completion on 1 January in UTC must count as December 2023.
 */
const tasks = [
  { due: '2024-10-01T02:00:00Z', completed: '2024-01-01T02:00:00Z' },
  { due: '2025-02-01T12:00:00Z', completed: '2023-12-31T12:00:00Z' },
  { due: null, completed: '2024-05-01T12:00:00Z' },
  { due: '2024-02-20T12:00:00Z', completed: '2024-05-30T12:00:00Z' },
  { due: '2021-08-01T12:00:00Z', completed: '2023-02-01T12:00:00Z' },
];

test.each<[TimelineType, string[]]>([
  ['next', ['2021, 1: August 1', '2024, 3: WITHOUT DUE DATE 1,February 1,October 1', '2025, 1: February 1']],
  ['due', ['2025, 1: February 1', '2024, 3: October 1,February 1,WITHOUT DUE DATE 1', '2021, 1: August 1']],
  ['completed', ['2024, 2: May 2', '2023, 3: December 2,February 1']],
])('the years and months of the list "%s"', (type, shown) => {
  // The undated task is expected under 2024, the year passed in: first in "next", last in "due".
  const years = westOfUtc(() => tasksByYear(tasks, type, 2024)).map(
    ({ year, count, months }) =>
      `${year}, ${count}: ${months.map(each => `${each.heading} ${each.tasks.length}`)}`,
  );
  expect(years).toEqual(shown);
});

test.each([
  ['  ', 3],
  ['pump ', 2],
  ['FILTER', 2],
])('the search for "%s" finds %i', (search, count) => {
  // "pump " must match "Water pump", so the search has to be trimmed. A null title must not keep
  // the description from matching.
  const texts = [
    { title: 'Water pump' },
    { title: 'Pump filter' },
    { title: null, description: 'A new filter' },
  ];
  expect(filterTasksByText(search, texts)).toHaveLength(count);
});
