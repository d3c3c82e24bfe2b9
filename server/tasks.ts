import { productsOf, tagOf } from './catalogue';
import { now } from './clock';
import { addPeriod } from './dates';
import { type Place, placesIn, removeTask } from './household';
import { moveReminders } from './notifications';
import { notFound, Refusal } from './refusal';
import { findAuthorized } from './rights';
import { type Account, db, type Home, type Item, type Period, type Task } from './store';
import { nextDue, snoozedUntil } from './taskDates';

/** The place that a task belongs to. If several ids are given, the item's is used, or else the group's. */
export interface Scope {
  assetId?: string | null;
  groupId?: string | null;
  propertyId?: string | null;
}

export interface TaskInput {
  uuid?: string | null;
  title?: string | null;
  description?: string | null;
  repeat?: Period | null;
  duration?: Period | null;
  difficulty?: string | null;
  due?: string | null;
  products?: string[] | null;
  contents?: string[] | null;
}

export const blankTask = {
  description: null,
  repeat: null,
  duration: null,
  difficulty: null,
  due: null,
  completions: [],
  isCurated: false,
  products: [],
  contents: [],
} satisfies Partial<Task>;

function placeOf(account: Account, { assetId, groupId, propertyId }: Scope): Place | undefined {
  if (assetId) return findAuthorized(account, db.items, assetId, 'change');
  if (groupId) return findAuthorized(account, db.groups, groupId, 'change');
  return propertyId ? findAuthorized(account, db.homes, propertyId, 'change') : undefined;
}

/** Converts the app's input to fields of a task. Null clears a field; a missing field stays unchanged. */
function fieldsOf({ uuid: _uuid, products, contents, title, ...fields }: TaskInput): Partial<Task> {
  if (title !== undefined && !title?.trim()) throw new Refusal(400, 'Please enter a title.');
  // With a period of zero or less, the search for the next due date would never end.
  if (fields.repeat && !(fields.repeat.value > 0))
    throw new Refusal(400, 'Please choose how often it repeats.');
  return {
    ...fields,
    ...(title && { title: title.trim() }),
    ...(products !== undefined && { products: products ?? [] }),
    ...(contents !== undefined && { contents: contents ?? [] }),
  };
}

export function addTask(account: Account, scope: Scope, input: TaskInput): Task {
  const place = placeOf(account, scope);
  if (!place) throw new Refusal(400, 'Please choose what the task is for.');
  const { title, ...fields } = fieldsOf({ ...input, title: input.title ?? null });
  return db.tasks.add({ ...blankTask, ...fields, title: title as string, parent: place.uuid });
}

export function editTask(account: Account, input: TaskInput, newScope: Scope): Task {
  const task = findAuthorized(account, db.tasks, input.uuid ?? '', 'change');
  const place = placeOf(account, newScope);
  const changed = db.tasks.change(task, { ...fieldsOf(input), ...(place && { parent: place.uuid }) });
  if (place) moveReminders(changed);
  return changed;
}

export function deleteTask(account: Account, id: string): Task {
  const task = findAuthorized(account, db.tasks, id, 'change');
  removeTask(task);
  return task;
}

export function completeTask(account: Account, id: string): Task {
  const task = findAuthorized(account, db.tasks, id, 'change');
  return db.tasks.change(task, {
    completions: [...task.completions, { at: now().toISOString(), due: task.due }],
    due: task.repeat ? nextDue(task.due, task.repeat) : task.due,
  });
}

/** Undoes the last completion, and restores the due date that the task had before. */
export function uncompleteTask(account: Account, id: string): Task {
  const task = findAuthorized(account, db.tasks, id, 'change');
  const last = task.completions.at(-1);
  return last ? db.tasks.change(task, { completions: task.completions.slice(0, -1), due: last.due }) : task;
}

export function snoozeTask(
  account: Account,
  id: string,
  until: Parameters<typeof snoozedUntil>[0] | null | undefined,
  untilDate: string | null | undefined,
): Task {
  const task = findAuthorized(account, db.tasks, id, 'change');
  if (!until && !untilDate) throw new Refusal(400, 'Please choose a date.');
  return db.tasks.change(task, { due: until ? snoozedUntil(until) : (untilDate as string) });
}

export function findTask(account: Account, taskUuid: string, scopeUuid: string): Task {
  const task = findAuthorized(account, db.tasks, taskUuid, 'read');
  const isInside = scopeUuid === task.parent || placeChain(task).includes(scopeUuid);
  if (!isInside) throw notFound();
  return task;
}

const placeChain = (task: Task): (string | undefined)[] => {
  const group = db.groups.get(task.parent) ?? db.groups.get(db.items.get(task.parent)?.group);
  return [group?.uuid, group?.home];
};

export const tasksIn = (place: Place) => db.tasks.where('parent', place.uuid);

/**
 * All tasks of a home, its groups and its items, sorted by due date. If `withoutDate` is true, the tasks
 * without a due date follow at the end. Otherwise they are left out.
 */
export function timelineOf(home: Home, withoutDate: boolean): Task[] {
  return placesIn(home)
    .flatMap(tasksIn)
    .filter(task => withoutDate || task.due)
    .sort((one, other) => (one.due ?? '~').localeCompare(other.due ?? '~'));
}

/** Removes the tasks that came with the item's kind, except those that a user has completed or changed. */
export function removeCuratedTasks(item: Item) {
  for (const task of tasksIn(item)) {
    // Comparing the dates is not enough: the sample data contains tasks that were created and completed in
    // the same millisecond.
    const isUntouched = task.updatedAt === task.createdAt && task.completions.length === 0;
    if (task.isCurated && isUntouched) removeTask(task);
  }
}

/** Adds the maintenance tasks for the item's kind, except those that the item already has. */
export function addCuratedTasks(item: Item) {
  const tag = tagOf(item.tag);
  const present = tasksIn(item);
  for (const care of tag?.kind.care ?? []) {
    if (!tag || present.some(task => task.title === care.title)) continue;
    const part = productsOf(tag).find(product => product.name === care.part);
    db.tasks.add({
      ...blankTask,
      parent: item.uuid,
      title: care.title,
      description: care.description,
      repeat: care.every,
      duration: care.takes,
      difficulty: care.difficulty,
      due: addPeriod(now(), care.every).toISOString(),
      isCurated: true,
      products: part ? [part.uuid] : [],
    });
  }
}
