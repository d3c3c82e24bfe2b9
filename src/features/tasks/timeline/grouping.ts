/** How the tasks of a home are searched, and grouped by year and month. */
import { monthNames, parseUtcDate, today, utcDay } from '@/lib/dates';
import { isFoundIn } from '@/lib/text';
import type { TimelineType } from '../events';
import type { TaskDates } from '../rules';

export const taskSectionTitles: Record<TimelineType, string> = {
  due: 'PAST DUE',
  next: 'UP NEXT',
  completed: 'COMPLETED',
};

export function filterTasksByText<T extends { title?: string | null; description?: string | null }>(
  search: string,
  tasks: readonly T[],
): readonly T[] {
  if (!search.trim()) return tasks;
  return tasks.filter(task => isFoundIn(search, task.title, task.description));
}

export const datedFirst = <T extends TaskDates>(tasks: readonly T[]): T[] => [
  ...tasks.filter(task => task.due),
  ...tasks.filter(task => !task.due),
];

interface TaskYear<T> {
  year: number;
  count: number;
  months: { heading: string; tasks: T[] }[];
}

/**
 * Groups tasks by year and month, those closest to today first. Tasks without a date form a group of their
 * own in this year, as month 0.
 */
export function tasksByYear<T extends TaskDates>(
  tasks: readonly T[],
  type: TimelineType,
  thisYear: number,
): TaskYear<T>[] {
  const dayOf = type === 'completed' ? today : utcDay;
  const years = new Map<number, Map<number, T[]>>();
  for (const task of tasks) {
    const date = parseUtcDate(type === 'completed' ? task.completed : task.due);
    const { year, month } = date ? dayOf(date) : { year: thisYear, month: 0 };
    const months = years.get(year) ?? new Map<number, T[]>();
    const ofMonth = months.get(month) ?? [];
    ofMonth.push(task);
    years.set(year, months.set(month, ofMonth));
  }
  const sorted = <V>(map: Map<number, V>) => [...map].sort(([a], [b]) => (type === 'next' ? a - b : b - a));
  return sorted(years).map(([year, months]) => ({
    year,
    count: [...months.values()].flat().length,
    months: sorted(months).map(([month, tasks]) => ({
      heading: monthNames[month - 1] ?? 'WITHOUT DUE DATE',
      tasks,
    })),
  }));
}
