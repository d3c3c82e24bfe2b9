import { daysFromToday, parseUtcDate } from '@/lib/dates';

/** The fields of a task that these rules use. */
export interface TaskDates {
  /** ISO 8601. Noon UTC of the day that the user picked. */
  due?: string | null;
  /** ISO 8601: the last completion. */
  completed?: string | null;
  repeat?: object | null;
}

export const taskDueDate = (task: TaskDates) => parseUtcDate(task.due);

/** Whether the task is completed for good. A repeating task never is. */
export const isCompletedForGood = (task: TaskDates) => Boolean(task.completed) && !task.repeat;

/**
 * Whether the task still has to be done and is due within `days` days: 0 means today or earlier, -1 means
 * yesterday or earlier.
 */
function isOpenWithin(task: TaskDates, days: number, now: number): boolean {
  const due = taskDueDate(task);
  if (!due || isCompletedForGood(task) || daysFromToday(due, now) > days) return false;
  const completed = parseUtcDate(task.completed);
  return !completed || completed < due;
}

/** Whether the task's due date has passed. Lists, cards, banners and the red date all use this rule. */
export const isOverdue = (task: TaskDates, now: number = Date.now()) => isOpenWithin(task, -1, now);
/** Overdue, or to be done today. */
export const isDue = (task: TaskDates, now: number = Date.now()) => isOpenWithin(task, 0, now);

/** The tasks under UP NEXT: all open tasks that are not overdue. */
export const openTasksNotOverdue = <T extends TaskDates>(tasks: readonly T[], now: number = Date.now()) =>
  tasks.filter(task => !isCompletedForGood(task) && !isOverdue(task, now));
/** The tasks under PAST DUE. */
export const overdueTasks = <T extends TaskDates>(tasks: readonly T[], now: number = Date.now()) =>
  tasks.filter(task => isOverdue(task, now));
/** The tasks under COMPLETED. They include repeating tasks that are open again. */
export const tasksEverCompleted = <T extends TaskDates>(tasks: readonly T[]) =>
  tasks.filter(task => Boolean(task.completed));
export const firstOverdueTask = <T extends TaskDates>(
  tasks: readonly T[] | null | undefined,
  now: number = Date.now(),
) => tasks?.find(task => isOverdue(task, now));
