/** What the user can do to a task. Each is sent, then told to the lists; run them inside `useTaskSave`. */
import { type Enum, type KnownTask, runMutation, type VariablesFor } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { createOnce } from '@/state/createOnce';
import { homeIdIn, type Place } from '@/state/places';
import { unlessGone } from '@/state/unlessGone';
import { useSave } from '@/state/useSave';
import type { Visit } from '@/state/visit';
import { dispatch, getState } from '@/store';
import { homeOf } from './lists';
import { dueOnDay, placeOfTask } from './task';
import { loadTask, tasksOfHome } from './whereabouts';

export type TaskInput = NonNullable<VariablesFor<'mutation/task-add'>['task']>;

/** One change of a task at a time, from whichever screen. New tasks go beside each other. */
export const useTaskSave = (notDone: string, task: Uuid | undefined) =>
  useSave(notDone, task && `task-${task}`);

const scopeKeys = { property: 'propertyId', group: 'groupId', item: 'assetId' } as const;
const newScopeKeys = { property: 'newPropertyId', group: 'newGroupId', item: 'newAssetId' } as const;
export const scopeOf = ({ kind, uuid }: Place) => ({ [scopeKeys[kind]]: uuid });

export function tellChange(taskId: Uuid, place: Place, changes: Partial<KnownTask> | null): void {
  dispatch(['handle-task-update', { taskId, place, taskData: changes ?? {} }]);
}

const clearable = ['description', 'due', 'repeat', 'duration', 'difficulty'] as const;

/** Once, however often the person has to try. */
export async function createTask(task: TaskInput, place: Place, visit: Visit): Promise<KnownTask> {
  const { created } = await createOnce({
    subject: 'task',
    visit,
    values: { ...task, place },
    findEqual: async sought => {
      const home = homeIn(sought.place);
      const tasks = home ? await tasksOfHome(home) : [];
      return tasks.filter(other => isMadeOf(other, sought)).map(withId);
    },
    create: async () => {
      const answer = await runMutation('mutation/task-add', { ...scopeOf(place), task });
      return withId(answer.task_add as KnownTask);
    },
    update: async ({ created: made }, { place: to, ...changes }) => {
      const emptied = clearable.filter(field => field in changes && !changes[field]);
      const input = { ...changes, ...Object.fromEntries(emptied.map(field => [field, null])) };
      const from = placeOfTask(made) ?? place;
      return withId(await sendEdit({ ...input, uuid: made.uuid }, { from, to: to ?? from }));
    },
  });
  dispatch(['handle-task-create', { taskData: created, place }]);
  return created;
}
const withId = (created: KnownTask) => ({ id: created.uuid, created });

const homeIn = (place: Place) => homeIdIn(getState(), homeOf(getState(), place));
const isMadeOf = (task: KnownTask, { title, description, place }: TaskInput & { place: Place }) =>
  task.title === title &&
  (task.description ?? '') === (description ?? '') &&
  placeOfTask(task)?.uuid === place.uuid;

interface Move {
  from: Place;
  /** Where the lists show it. */
  shownAt?: Place;
  to: Place;
}

async function sendEdit(task: TaskInput, { from, shownAt = from, to }: Move): Promise<KnownTask> {
  const answer = await runMutation('mutation/task-edit', {
    ...scopeOf(from),
    ...(to.uuid !== from.uuid && { [newScopeKeys[to.kind]]: to.uuid }),
    task,
  });
  const taskData = answer.task_edit as KnownTask;
  if (to.uuid === shownAt.uuid) tellChange(taskData.uuid, to, taskData);
  else dispatch(['handle-task-update', { taskId: taskData.uuid, taskData, place: shownAt, movedTo: to }]);
  return taskData;
}

/**
 * `inputOf` gets the task as it is when the save's turn comes, which another phone may have changed. Fields that are
 * left out stay as they are. With `to` the task moves there.
 */
export async function editTask(
  task: KnownTask,
  place: Place,
  inputOf: (now: KnownTask) => TaskInput,
  to?: Place,
): Promise<void> {
  const now = (await loadTask(task.uuid, place)) ?? task;
  const from = placeOfTask(now) ?? place;
  await sendEdit({ ...inputOf(now), uuid: task.uuid }, { from, shownAt: place, to: to ?? from });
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
  await unlessGone(
    runMutation('mutation/task-delete', { ...scopeOf(place), taskId }),
    async () => !(await loadTask(taskId, place)),
  );
  dispatch(['handle-task-delete', { taskId, place }]);
}
