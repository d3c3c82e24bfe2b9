/**
 * The form of a task, which the editor shares with the screens that its rows open, and the conversion of its
 * values to the backend's format.
 */
import type { AnyFile, Enum, KnownTask } from '@/backend';
import { uuidOfFile } from '@/features/files/file';
import { isoDayAfter } from '@/lib/dates';
import type { TaskInput } from '../changes';
import { filesOfTask, toDueDate } from '../task';

export interface Period {
  unit: Enum<'PeriodUnit'>;
  /** A whole number, at least 1. */
  value: number;
}
export type Product = NonNullable<KnownTask['products']>[number];

export interface TaskChoices {
  due: string | null;
  repeat: Period | null;
  duration: Period | null;
  difficulty: Enum<'TaskDifficulty'> | null;
  /**
   * The due date that was set automatically with the repeat. Until the user picks another date, `due` changes
   * together with the repeat.
   */
  firstDue?: string | null;
}
interface TaskTexts {
  title: string;
  description: string;
}
interface TaskLists {
  /** The parts from the catalogue. */
  products: readonly Product[];
  /** The instructions, and the parts that somebody added as a link. */
  contents: readonly AnyFile[];
}
export type TaskValues = TaskTexts & TaskChoices & TaskLists;

/**
 * Each entry of a list is a form field of its own, which is null once the user has removed the entry. So a
 * save changes only the entries that the user has added or removed, and keeps those that another member has
 * added in the meantime.
 */
type TaskPicks = Partial<Record<`${keyof TaskLists} ${string}`, Product | AnyFile | null>>;
export type TaskFields = TaskTexts & TaskChoices & TaskPicks;

const periodOf = (period: KnownTask['repeat'] | undefined): Period | null =>
  period?.unit ? { unit: period.unit, value: period.value ?? 1 } : null;

export const taskToFormFields = (task: KnownTask | undefined): TaskFields => ({
  title: task?.title ?? '',
  description: task?.description ?? '',
  due: task?.due ?? null,
  repeat: periodOf(task?.repeat),
  duration: periodOf(task?.duration),
  difficulty: task?.difficulty ?? null,
  ...entryFields('products', task?.products ?? []),
  ...entryFields('contents', task?.contents ?? []),
});

/** Returns the form changes that add the entries to a list of the task or, if not `isPicked`, remove them. */
export const entryFields = (
  list: keyof TaskLists,
  entries: readonly (Product | AnyFile)[],
  isPicked = true,
): TaskPicks =>
  Object.fromEntries(entries.map(entry => [`${list} ${uuidOfFile(entry)}`, isPicked ? entry : null]));

export function taskValuesOf(fields: TaskFields): TaskValues {
  const picked = (list: keyof TaskLists) =>
    Object.entries(fields).flatMap(([field, entry]) =>
      entry && field.startsWith(`${list} `) ? [entry] : [],
    );
  return {
    ...fields,
    products: picked('products') as Product[],
    contents: picked('contents') as AnyFile[],
  };
}

/**
 * Converts the form to the backend's format. An empty field is sent as null if the task had a value `before`;
 * otherwise it is left out.
 */
export function formToTaskInput(fields: TaskFields, before: KnownTask | undefined): TaskInput {
  const values = taskValuesOf(fields);
  const { due, repeat, duration, difficulty, products, contents } = values;
  const optional = {
    description: values.description.trim() ? values.description : null,
    due,
    repeat,
    duration,
    difficulty,
  };
  const names = Object.keys(optional) as (keyof typeof optional)[];
  const { addedParts, instructions } = filesOfTask({ contents });
  return {
    ...Object.fromEntries(
      names.filter(name => optional[name] || before?.[name]).map(name => [name, optional[name] ?? null]),
    ),
    title: values.title.trim(),
    products: products.map(uuidOfFile),
    contents: [...addedParts, ...instructions].map(uuidOfFile),
  };
}

export const taskToInput = (task: KnownTask) => formToTaskInput(taskToFormFields(task), task);

/**
 * Returns what changes in the form when the user chooses a repeat. A task without a due date would never come
 * up, so its first repeat also sets a date. `before` holds the values that the task had when the form opened.
 */
export function changesForRepeat(
  repeat: Period | null,
  { due, firstDue = null }: TaskChoices,
  before: TaskChoices,
): Partial<TaskChoices> {
  if (before.repeat || due !== firstDue) return { repeat };
  const first = repeat && toDueDate(isoDayAfter(repeat));
  return { repeat, due: first, firstDue: first };
}

type Pickable = Pick<AnyFile, 'id' | 'uuid'>;

export const includesEntry = (list: readonly Pickable[], entry: Pickable) =>
  list.some(other => uuidOfFile(other) === uuidOfFile(entry));

/** Returns `list` with those entries of `more` that it does not contain yet. */
export const addMissingEntries = <T extends Pickable>(list: readonly T[], more: readonly T[]): T[] => [
  ...list,
  ...more.filter(entry => !includesEntry(list, entry)),
];
