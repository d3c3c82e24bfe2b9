/** What the user can do to a task. Each is sent, then told to the lists; run them inside `useTaskSave`. */
import { type Enum, type KnownTask, runMutation, runQuery, type VariablesFor } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { createOnce, triesOf, type Visit } from '@/state/createOnce';
import type { Place } from '@/state/places';
import { useSave } from '@/state/useSave';
import { dispatch, getState } from '@/store';
import { homeOf } from './lists';
import { dueOnDay, placeOfTask } from './task';

export type TaskInput = NonNullable<VariablesFor<'mutation/task-add'>['task']>;

/** One change of a task at a time, from whichever screen: a second completion would skip a turn. */
export const useTaskSave = (notDone: string, task: Uuid | undefined) =>
  useSave(notDone, task && `task-${task}`);

const scopeKeys = { property: 'propertyId', group: 'groupId', item: 'assetId' } as const;
const newScopeKeys = { property: 'newPropertyId', group: 'newGroupId', item: 'newAssetId' } as const;
const scopeOf = ({ kind, uuid }: Place) => ({ [scopeKeys[kind]]: uuid });

function tellChange(taskId: Uuid, place: Place, changes: Partial<KnownTask> | null): void {
  dispatch(['handle-task-update', { taskId, place, taskData: changes ?? {} }]);
}

const clearable = ['description', 'due', 'repeat', 'duration', 'difficulty'] as const;

export async function createTask(task: TaskInput, place: Place, visit: Visit): Promise<KnownTask> {
  const values = { task, place };
  const tries = triesOf(visit, 'task', values);
  const { created } = await createOnce<{ id: Uuid; created: KnownTask }, typeof values>({
    tries,
    values,
    findAll: async () => {
      const homes = new Set([place, ...tries.list.map(tried => tried.values.place)].map(homeIn));
      return (await Promise.all([...homes].map(tasksOfHome))).flat().map(withId);
    },
    isLike: ({ created: other }, tried) =>
      other.title === tried.task.title && placeOfTask(other)?.uuid === tried.place.uuid,
    create: async () => {
      const answer = await runMutation('mutation/task-add', { ...scopeOf(place), task });
      return withId(answer.task_add as KnownTask);
    },
    update: async ({ created: made }) => {
      const emptied = Object.fromEntries(clearable.map(field => [field, null]));
      return withId(
        await sendEdit({ ...emptied, ...task, uuid: made.uuid }, placeOfTask(made) ?? place, place),
      );
    },
  });
  dispatch(['handle-task-create', { taskData: created, place }]);
  return created;
}
const withId = (created: KnownTask) => ({ id: created.uuid, created });

const homeIn = (place: Place) => homeOf(getState(), place);

async function tasksOfHome(id: Uuid | undefined): Promise<KnownTask[]> {
  if (!id) return [];
  const { entity } = await runQuery('query/timeline', { id });
  return entity?.timeline ?? [];
}

async function sendEdit(task: TaskInput, place: Place, to: Place): Promise<KnownTask> {
  const answer = await runMutation('mutation/task-edit', {
    ...scopeOf(place),
    ...(to.uuid !== place.uuid && { [newScopeKeys[to.kind]]: to.uuid }),
    task,
  });
  return answer.task_edit as KnownTask;
}

/** Fields that are left out stay as they are. With `to` the task moves there. */
export async function editTask(task: TaskInput, place: Place, to: Place = place): Promise<void> {
  const isMoved = to.uuid !== place.uuid;
  const taskData = await sendEdit(task, place, to);
  if (isMoved) dispatch(['handle-task-update', { taskId: taskData.uuid, taskData, place, movedTo: to }]);
  else tellChange(taskData.uuid, place, taskData);
}

export async function completeTask(taskId: Uuid, place: Place): Promise<void> {
  const answer = await runMutation('mutation/task-complete', { ...scopeOf(place), taskId });
  tellChange(taskId, place, answer.task_complete);
}

export async function uncompleteTask(taskId: Uuid, place: Place): Promise<void> {
  const answer = await runMutation('mutation/task-uncomplete', { ...scopeOf(place), taskId });
  tellChange(taskId, place, answer.task_uncomplete);
}

/** Until a day that the backend works out, or one that was picked. */
export type SnoozeEnd = Enum<'SnoozeUntil'> | { day: string };

export async function snoozeTask(taskId: Uuid, place: Place, end: SnoozeEnd): Promise<void> {
  const ids = { ...scopeOf(place), taskId };
  const answer = await (typeof end === 'string'
    ? runMutation('mutation/task-snooze', { ...ids, until: end })
    : runMutation('mutation/task-snooze-date', { ...ids, untilDate: dueOnDay(end.day) }));
  tellChange(taskId, place, answer.task_snooze);
}

export async function deleteTask(taskId: Uuid, place: Place): Promise<void> {
  await runMutation('mutation/task-delete', { ...scopeOf(place), taskId });
  dispatch(['handle-task-delete', { taskId, place }]);
}
