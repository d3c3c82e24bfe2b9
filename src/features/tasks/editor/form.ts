/**
 * The form of a task. The editor and the screens that open from it, such as the one for repeats, share this
 * form. These functions also convert the form to the backend's format.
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
   * If a task without a due date starts to repeat, the app also sets `due`, and stores a copy here. The copy
   * shows whether the user has picked another date since. If `due` still equals the copy, the app changes
   * `due` whenever the user chooses another repeat. If they differ, the app keeps the user's date.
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
 * Each part or file of the task is a form field of its own, such as "contents 1234". Null means that the user
 * has removed it. So a save changes only what the user has added or removed. Files that another member has
 * added in the meantime stay.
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

/** The form changes that add `entries` to a list of the task, or remove them if `isPicked` is false. */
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
 * Converts the form to the backend's format. If the user has cleared a field that had a value `before`, null
 * is sent. Other empty fields are left out.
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
 * Returns the form changes after the user has chosen how often the task repeats. If the task did not repeat
 * `before` and has no due date, this also sets one: otherwise the task would never come up.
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
