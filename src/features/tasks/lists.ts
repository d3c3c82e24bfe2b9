/** A task can be in several loaded lists. These functions add, change, move or remove it in all of them. */
import type { KnownTask } from '@/backend';
import { copiesOfItem, itemsByUuid } from '@/features/items/lists';
import type { Uuid } from '@/lib/ids';
import { isEqual } from '@/lib/isEqual';
import { slotName } from '@/state';
import { groupDetailsIn, groupIn, timelineIn } from '@/state/household';
import { type Place, surroundingsOf } from '@/state/places';
import { searchResultHomesIn } from '@/state/searchResults';
import { answerIn } from '@/state/shared';
import type { Drafted, State } from '@/store';

type TaskList = { uuid: Uuid }[];

/** The task that a screen shows. A deleted task stays in the state for screens that have not closed yet. */
export type ShownTask = KnownTask & { isDeleted?: true };

export const shownTaskIn = (state: State, uuid: Uuid): ShownTask | undefined =>
  answerIn(state, ['task', uuid])?.data?.lookupTask ?? undefined;

/**
 * Stores the task as the previous screen showed it. The new screen shows this version until the task is
 * loaded.
 */
export function setPlaceholderTask(db: State, task: KnownTask): void {
  if (shownTaskIn(db, task.uuid)) return;
  const name = slotName(['task', task.uuid]);
  db.data.queries[name] = { ...db.data.queries[name], data: { lookupTask: task } };
}

/** The uuid of the home that an item or group belongs to. For a home, its own uuid. */
export function homeUuidOf(state: State, { kind, uuid }: Place): Uuid | undefined {
  if (kind === 'property') return uuid;
  // `surroundingsOf` may find nothing until all homes are loaded. The groups and items of the selected home
  // are loaded earlier, so search them, too.
  const isOfSelected = kind === 'group' ? groupIn(state, uuid) : itemsByUuid(state)[uuid];
  return surroundingsOf(state, uuid)?.home.uuid ?? (isOfSelected && state.store.selectedProperty?.uuid);
}

function ownLists(context: Drafted, { kind, uuid }: Place): (TaskList | null | undefined)[] {
  const { db } = context;
  if (kind === 'item') return copiesOfItem(context, uuid).map(item => item.tasks);
  if (kind === 'group') return [groupDetailsIn(db, uuid)?.tasks, groupIn(db, uuid)?.tasks];
  return db.store.selectedProperty?.uuid === uuid ? [db.store.selectedProperty.tasks] : [];
}

/** The loaded lists that contain the tasks of this place: its own lists, and the lists of its whole home. */
function listsOf(context: Drafted, place: Place, home = homeUuidOf(context.state, place)): TaskList[] {
  const { db, state } = context;
  return [
    ...ownLists(context, place),
    home === state.store.selectedProperty?.uuid ? timelineIn(db) : undefined,
    ...searchResultHomesIn(db).map(searched => (searched.id === home ? searched.timeline : undefined)),
  ].flatMap(list => (list ? [list] : []));
}

const copyIn = (list: TaskList, uuid: Uuid) => list.find(task => task.uuid === uuid);

/** Adds a task to the top of a list, unless a reload has already added it. */
function putIn(list: TaskList, task: KnownTask): void {
  if (!copyIn(list, task.uuid)) list.unshift(task);
}

function takeOut(list: TaskList, uuid: Uuid): void {
  const index = list.findIndex(task => task.uuid === uuid);
  if (index >= 0) list.splice(index, 1);
}

export function addTask(context: Drafted, task: KnownTask, place: Place): void {
  for (const list of listsOf(context, place)) putIn(list, task);
}

export function changeTask(context: Drafted, uuid: Uuid, changes: Partial<KnownTask>, place: Place): void {
  const copies = [shownTaskIn(context.db, uuid), ...listsOf(context, place).map(list => copyIn(list, uuid))];
  for (const copy of copies) if (copy) Object.assign(copy, changes);
}

/** Whether a loaded list still shows an old version of the task. */
export const isOutdatedInLists = (state: State, task: KnownTask, place: Place): boolean =>
  listsOf({ db: state, state }, place).some(list => {
    const copy: Partial<KnownTask> | undefined = copyIn(list, task.uuid);
    return copy && shownFields.some(field => field in copy && !isEqual(copy[field], task[field]));
  });
const shownFields = ['title', 'due', 'completed', 'repeat'] as const;

/** `task` holds the task's data after the move. */
export function moveTask(context: Drafted, task: KnownTask, from: Place, to: Place): void {
  // If another member has just created the group `to`, the app does not know its home yet. Then assume that
  // the task stays in the same home, as most tasks do.
  const home = homeUuidOf(context.state, to) ?? homeUuidOf(context.state, from);
  // Find all lists before changing any of them. The search uses the positions of tasks in the timeline, and a
  // change would shift these.
  const [before, after] = [listsOf(context, from), listsOf(context, to, home)];
  changeTask(context, task.uuid, task, from);
  for (const list of before) if (!after.includes(list)) takeOut(list, task.uuid);
  for (const list of after) putIn(list, task);
}

export function removeTask(context: Drafted, uuid: Uuid, place: Place): void {
  for (const list of listsOf(context, place)) takeOut(list, uuid);
  const shown = shownTaskIn(context.db, uuid);
  if (shown) shown.isDeleted = true;
}
