/** What the editor of a task shares with the screens that its rows lead to, and what a save makes of it. */
import type { AnyFile, Enum, KnownTask } from '@/backend';
import { uuidOfFile } from '@/features/files/file';
import { isEqual } from '@/lib/isEqual';
import type { Place } from '@/state/places';
import type { TaskInput } from '../changes';
import { filesOfTask } from '../task';

export interface Period {
  unit: Enum<'PeriodUnit'>;
  /** A whole number from 1 on. */
  value: number;
}
export type Product = NonNullable<KnownTask['products']>[number];

export interface TaskForm {
  /** Chosen under "Add to". */
  place?: Place;
  due?: string | null;
  repeat?: Period | null;
  duration?: Period | null;
  difficulty?: Enum<'TaskDifficulty'> | null;
  /** The parts from the catalogue. */
  products?: readonly Product[];
  /** The parts that somebody added as a link. */
  sharedProducts?: readonly AnyFile[];
  /** The instructions. */
  contents?: readonly AnyFile[];
}

declare module '@/state' {
  interface Forms {
    editTask: TaskForm;
  }
}

const periodOf = (period: KnownTask['repeat'] | undefined): Period | null =>
  period?.unit ? { unit: period.unit, value: period.value ?? 1 } : null;

export function formOfTask(task: KnownTask | undefined): TaskForm {
  if (!task) return {};
  const { addedParts, instructions } = filesOfTask(task);
  return {
    due: task.due,
    repeat: periodOf(task.repeat),
    duration: periodOf(task.duration),
    difficulty: task.difficulty,
    products: task.products ?? [],
    sharedProducts: addedParts,
    contents: instructions,
  };
}

/** The form with what is typed on the editor's own screen. */
export type FilledForm = TaskForm & { title: string; description: string };

export const filledFormOf = (task: KnownTask): FilledForm => ({
  ...formOfTask(task),
  title: task.title ?? '',
  description: task.description ?? '',
});

/**
 * A field is untouched when it is as in each earlier form: the one that the editor opened with, and those of saves
 * that failed, which may have been made all the same. It is sent as the task has it now.
 */
export function withChanges(form: FilledForm, earlier: readonly FilledForm[], now: KnownTask): FilledForm {
  const present = filledFormOf(now);
  const fields = Object.keys(present) as (keyof FilledForm)[];
  const untouched = fields.filter(field => earlier.every(other => isEqual(form[field], other[field])));
  return { ...form, ...Object.fromEntries(untouched.map(field => [field, present[field]])) };
}

/** A field that the user cleared goes out as null; one that `before` did not have either is left out. */
export function taskInputOf(form: FilledForm, before: KnownTask | undefined): TaskInput {
  const { due, repeat, duration, difficulty, products = [], sharedProducts = [], contents = [] } = form;
  const optional = {
    description: form.description.trim() ? form.description : null,
    due,
    repeat,
    duration,
    difficulty,
  };
  const fields = Object.keys(optional) as (keyof typeof optional)[];
  return {
    ...Object.fromEntries(
      fields
        .filter(field => optional[field] || before?.[field])
        .map(field => [field, optional[field] ?? null]),
    ),
    title: form.title.trim(),
    products: products.map(uuidOfFile),
    contents: [...sharedProducts, ...contents].map(uuidOfFile),
  };
}

type Pickable = Pick<AnyFile, 'id' | 'uuid'>;

export const isAmong = (list: readonly Pickable[], entry: Pickable) =>
  list.some(other => uuidOfFile(other) === uuidOfFile(entry));

/** The list with those of `more` that it lacks. */
export const joined = <T extends Pickable>(list: readonly T[], more: readonly T[]): T[] => [
  ...list,
  ...more.filter(entry => !isAmong(list, entry)),
];

export const toggled = <T extends Pickable>(list: readonly T[], entry: T): T[] =>
  isAmong(list, entry) ? list.filter(other => !isAmong([entry], other)) : [...list, entry];
