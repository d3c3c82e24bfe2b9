import { now } from './clock';
import { addPeriod, startOfDay } from './dates';
import type { Period, Task } from './store';

const days = (value: number): Period => ({ unit: 'days', value });

export const lastCompletion = (task: Task) => task.completions.at(-1)?.at ?? null;

/**
 * Whether an open task is past due, due today, or due within the next seven days. Null if the task is done,
 * has no due date or is due later.
 */
export function dueState({ due, repeat, completions }: Task): 'past_due' | 'due' | 'soon_due' | null {
  if (!due || (!repeat && completions.length > 0)) return null;
  const today = startOfDay(now());
  const date = new Date(due);
  if (date < today) return 'past_due';
  if (date < addPeriod(today, days(1))) return 'due';
  return date < addPeriod(today, days(8)) ? 'soon_due' : null;
}

/** Finds the next due date of a repeating task. Dates that have already passed are skipped. */
export function nextDue(due: string | null, repeat: Period): string {
  const start = due ? new Date(due) : now();
  let times = 1;
  while (addPeriod(start, repeat, times) <= now()) times += 1;
  return addPeriod(start, repeat, times).toISOString();
}

const noon = (date: Date) => new Date(startOfDay(date).getTime() + 12 * 3_600_000).toISOString();

/** The new due date of a snoozed task. "This weekend" means Saturday or, if today is Saturday, Sunday. */
export function snoozedUntil(until: 'thisWeekend' | 'nextWeekend' | 'nextMonth' | 'forever'): string | null {
  const today = now();
  const weekday = today.getUTCDay();
  const toSaturday = 6 - weekday;
  switch (until) {
    case 'thisWeekend':
      return noon(addPeriod(today, days(toSaturday || 1)));
    case 'nextWeekend':
      return noon(addPeriod(today, days(toSaturday + 7)));
    case 'nextMonth':
      return noon(new Date(Date.UTC(today.getUTCFullYear(), today.getUTCMonth() + 1, 1)));
    case 'forever':
      return null;
  }
}
