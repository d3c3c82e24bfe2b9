import { daysFromToday, parseUtcDate } from '@/lib/dates';

/** What the rules read of a task. */
export interface TaskDates {
  /** ISO 8601. Noon UTC of the day that the user picked. */
  due?: string | null;
  /** ISO 8601: the last completion. */
  completed?: string | null;
  repeat?: object | null;
}

export const taskDueDate = (task: TaskDates) => parseUtcDate(task.due);

/** Done, and it does not come back. */
export const isCompletedForGood = (task: TaskDates) => Boolean(task.completed) && !task.repeat;

/** The task's day is at most so many days away on the phone's calendar, and the task was not done for that day. */
function isOpenWithin(task: TaskDates, days: number, now: number): boolean {
  const due = taskDueDate(task);
  if (!due || isCompletedForGood(task) || daysFromToday(due, now) > days) return false;
  const completed = parseUtcDate(task.completed);
  return !completed || completed < due;
}

/** The one rule for lists, cards, banners and the red date: the task's day is over. */
export const isOverdue = (task: TaskDates, now: number = Date.now()) => isOpenWithin(task, -1, now);
/** Overdue, or to be done today. */
export const isDue = (task: TaskDates, now: number = Date.now()) => isOpenWithin(task, 0, now);

/** UP NEXT: together with `overdueTasks` these are all open tasks. */
export const openTasksNotOverdue = <T extends TaskDates>(tasks: readonly T[], now: number = Date.now()) =>
  tasks.filter(task => !isCompletedForGood(task) && !isOverdue(task, now));
/** PAST DUE. */
export const overdueTasks = <T extends TaskDates>(tasks: readonly T[], now: number = Date.now()) =>
  tasks.filter(task => isOverdue(task, now));
/** COMPLETED: also repeating tasks that were done before and are open again. */
export const tasksEverCompleted = <T extends TaskDates>(tasks: readonly T[]) =>
  tasks.filter(task => Boolean(task.completed));
export const firstOverdueTask = <T extends TaskDates>(
  tasks: readonly T[] | null | undefined,
  now: number = Date.now(),
) => tasks?.find(task => isOverdue(task, now));
