/** What the editor of a task shares with the screens that its rows lead to, and what a save makes of it. */
import type { AnyFile, Enum, KnownTask } from '@/backend';
import { uuidOfFile } from '@/features/files/file';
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

/** A field that the user cleared goes out as null; one that `before` did not have either is left out. */
export function taskInputOf(
  form: TaskForm & { title: string; description: string },
  before: KnownTask | undefined,
): TaskInput {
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
