/*
 * Checks that open tasks are split into overdue and not overdue by the local day, with the
 * finished one-time task in neither list.
 */
import { inTimeZone } from '@/lib/testing/timeZone';
import { firstOverdueTask, openTasksNotOverdue, overdueTasks, tasksEverCompleted } from '../rules';

const due = (day: string) => `2024-03-${day}T12:00:00Z`;
const monthly = { unit: 'months', value: 1 };
/**
 * Both monthly tasks have a due date in the past. The one last completed in February is overdue,
 * but the one completed on 6 March, a day after its due date, is not.
 */
const tasks = [
  { title: 'undated', due: null },
  { title: 'done early, once', due: due('05'), completed: due('04') },
  { title: 'yesterday', due: due('06') },
  { title: 'today', due: due('07') },
  { title: 'tomorrow', due: due('08') },
  { title: 'monthly, missed', due: due('06'), completed: '2024-02-06T12:00:00Z', repeat: monthly },
  { title: 'monthly, done late', due: due('05'), completed: due('06'), repeat: monthly },
];

// At each of these times it is 7 March in the given time zone.
test.each([
  ['UTC', '2024-03-07T18:00:00Z'],
  ['America/Los_Angeles', '2024-03-08T05:00:00Z'],
  ['Asia/Tokyo', '2024-03-06T16:00:00Z'],
])('each open task is either past due or up next in %s', (zone, clock) => {
  // In Los Angeles the UTC date is already 8 March, so counting in UTC would make the task of the
  // 7th overdue.
  const now = Date.parse(clock);
  const titles = (list: typeof tasks) => list.map(task => task.title);
  inTimeZone(zone, () => {
    expect(titles(overdueTasks(tasks, now))).toEqual(['yesterday', 'monthly, missed']);
    expect(titles(openTasksNotOverdue(tasks, now))).toEqual([
      'undated',
      'today',
      'tomorrow',
      'monthly, done late',
    ]);
    expect(firstOverdueTask(tasks, now)?.title).toBe('yesterday');
  });
  expect(titles(tasksEverCompleted(tasks))).toEqual([
    'done early, once',
    'monthly, missed',
    'monthly, done late',
  ]);
});
