/** What the editor of a task shares with the screens that its rows lead to, and what a save makes of it. */
import type { AnyFile, Enum, KnownTask } from '@/backend';
import { uuidOfFile } from '@/features/files/file';
import type { Place } from '@/state/places';
import type { Edits } from '@/state/useEdits';
import type { TaskInput } from '../changes';
import { filesOfTask } from '../task';

export interface Period {
  unit: Enum<'PeriodUnit'>;
  /** A whole number from 1 on. */
  value: number;
}
export type Product = NonNullable<KnownTask['products']>[number];

export interface TaskChoices {
  due: string | null;
  repeat: Period | null;
  duration: Period | null;
  difficulty: Enum<'TaskDifficulty'> | null;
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

/** What was put on a list, or taken off it: the last word on each entry. */
type Picks<List extends readonly unknown[]> = readonly { entry: List[number]; isPicked: boolean }[];
export type TaskPicks = { [Name in keyof TaskLists]?: Picks<TaskLists[Name]> };

/** Holds only what the person has entered: all else follows the task, which somebody else may be changing. */
export interface TaskForm {
  /** As it was when the editor opened. Absent for a new one. */
  task?: KnownTask;
  /** Chosen under "Add to". */
  place?: Place;
  choices: Edits<TaskChoices>;
  picks: TaskPicks;
}

declare module '@/state' {
  interface Forms {
    editTask: TaskForm;
  }
}

const periodOf = (period: KnownTask['repeat'] | undefined): Period | null =>
  period?.unit ? { unit: period.unit, value: period.value ?? 1 } : null;

export const textsOfTask = (task: KnownTask | undefined): TaskTexts => ({
  title: task?.title ?? '',
  description: task?.description ?? '',
});

export const valuesOfTask = (task: KnownTask | undefined): TaskValues => ({
  ...textsOfTask(task),
  due: task?.due ?? null,
  repeat: periodOf(task?.repeat),
  duration: periodOf(task?.duration),
  difficulty: task?.difficulty ?? null,
  products: task?.products ?? [],
  contents: task?.contents ?? [],
});

/** What stands on a list by now stays, unless it was taken off here. */
export function withPicks(values: TaskValues, { products, contents }: TaskPicks): TaskValues {
  return {
    ...values,
    products: pickedFrom(values.products, products),
    contents: pickedFrom(values.contents, contents),
  };
}

function pickedFrom<T extends Pickable>(list: readonly T[], picks: Picks<readonly T[]> = []): readonly T[] {
  const entriesThat = (isPicked: boolean) =>
    picks.filter(pick => pick.isPicked === isPicked).map(({ entry }) => entry);
  const dropped = entriesThat(false);
  return joined(
    list.filter(entry => !isAmong(dropped, entry)),
    entriesThat(true),
  );
}

/** A field that the user cleared goes out as null; one that `before` did not have either is left out. */
export function taskInputOf(values: TaskValues, before: KnownTask | undefined): TaskInput {
  const { due, repeat, duration, difficulty, products, contents } = values;
  const optional = {
    description: values.description.trim() ? values.description : null,
    due,
    repeat,
    duration,
    difficulty,
  };
  const fields = Object.keys(optional) as (keyof typeof optional)[];
  const { addedParts, instructions } = filesOfTask({ contents });
  return {
    ...Object.fromEntries(
      fields
        .filter(field => optional[field] || before?.[field])
        .map(field => [field, optional[field] ?? null]),
    ),
    title: values.title.trim(),
    products: products.map(uuidOfFile),
    contents: [...addedParts, ...instructions].map(uuidOfFile),
  };
}

export const inputOfTask = (task: KnownTask) => taskInputOf(valuesOfTask(task), task);

type Pickable = Pick<AnyFile, 'id' | 'uuid'>;

export const isAmong = (list: readonly Pickable[], entry: Pickable) =>
  list.some(other => uuidOfFile(other) === uuidOfFile(entry));

/** The list with those of `more` that it lacks. */
export const joined = <T extends Pickable>(list: readonly T[], more: readonly T[]): T[] => [
  ...list,
  ...more.filter(entry => !isAmong(list, entry)),
];
