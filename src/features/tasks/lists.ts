/** The answers that show a task, and how they follow what happens to it. */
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

/** What a task's screen shows. Deleted, it stays for the screens that still have to close. */
export type ShownTask = KnownTask & { isDeleted?: true };

export const shownTaskIn = (state: State, uuid: Uuid): ShownTask | undefined =>
  answerIn(state, ['task', uuid])?.data?.lookupTask ?? undefined;

/** Until the task's own answer comes, what its opener knew stands in its place, and follows each change. */
export function setPlaceholderTask(db: State, task: KnownTask): void {
  if (shownTaskIn(db, task.uuid)) return;
  const name = slotName(['task', task.uuid]);
  db.data.queries[name] = { ...db.data.queries[name], data: { lookupTask: task } };
}

/** The uuid of the home that a place lies in. */
export function homeUuidOf(state: State, { kind, uuid }: Place): Uuid | undefined {
  if (kind === 'property') return uuid;
  // The selected home's groups are there before the outline of all homes is.
  const isOfSelected = kind === 'group' ? groupIn(state, uuid) : itemsByUuid(state)[uuid];
  return surroundingsOf(state, uuid)?.home.uuid ?? (isOfSelected && state.store.selectedProperty?.uuid);
}

function ownLists(context: Drafted, { kind, uuid }: Place): (TaskList | null | undefined)[] {
  const { db } = context;
  if (kind === 'item') return copiesOfItem(context, uuid).map(item => item.tasks);
  if (kind === 'group') return [groupDetailsIn(db, uuid)?.tasks, groupIn(db, uuid)?.tasks];
  return db.store.selectedProperty?.uuid === uuid ? [db.store.selectedProperty.tasks] : [];
}

/** The loaded lists that a task of this place stands in: the place's own, and those of all tasks of its home. */
function listsOf(context: Drafted, place: Place, home = homeUuidOf(context.state, place)): TaskList[] {
  const { db, state } = context;
  return [
    ...ownLists(context, place),
    home === state.store.selectedProperty?.uuid ? timelineIn(db) : undefined,
    ...searchResultHomesIn(db).map(searched => (searched.id === home ? searched.timeline : undefined)),
  ].flatMap(list => (list ? [list] : []));
}

const copyIn = (list: TaskList, uuid: Uuid) => list.find(task => task.uuid === uuid);

/** A load that went out meanwhile may have brought it. */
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

/** Whether a list's card tells something else of the task. */
export const isOutdatedInLists = (state: State, task: KnownTask, place: Place): boolean =>
  listsOf({ db: state, state }, place).some(list => {
    const copy: Partial<KnownTask> | undefined = copyIn(list, task.uuid);
    return copy && shownFields.some(field => field in copy && !isEqual(copy[field], task[field]));
  });
const shownFields = ['title', 'due', 'completed', 'repeat'] as const;

/** `task` is as it is in its new place. */
export function moveTask(context: Drafted, task: KnownTask, from: Place, to: Place): void {
  // An item's copies are found by their position in the timeline: look for all lists before that changes.
  // A room that somebody has just made is not known yet. Most tasks stay in their home.
  const home = homeUuidOf(context.state, to) ?? homeUuidOf(context.state, from);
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
