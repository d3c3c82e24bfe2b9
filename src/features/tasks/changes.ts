/**
 * Creates, edits, moves and deletes tasks: each function sends the change to the backend, then updates the
 * loaded lists. Call them inside `useTaskSave` or a form's `submit`. These show errors, and send changes to
 * the same task one after the other.
 */
import { type KnownTask, RequestFailure, runMutation, type VariablesFor } from '@/backend';
import { parseUtcDate } from '@/lib/dates';
import type { Uuid } from '@/lib/ids';
import { isEqual } from '@/lib/isEqual';
import { createOnce } from '@/state/createOnce';
import { ignoreNotFound, trackDeletion } from '@/state/deletions';
import { idOfHomeIn, type Place } from '@/state/places';
import { useSave } from '@/state/useSave';
import type { Visit } from '@/state/visit';
import { dispatch, getState } from '@/store';
import { taskToInput } from './editor/form';
import { fetchLatestTask, fetchTaskIfExists, fetchTasksOfHome } from './fetchTask';
import { homeUuidOf } from './lists';
import { placeOfTask } from './task';

export type TaskInput = NonNullable<VariablesFor<'mutation/task-add'>['task']>;

/** The key of the task's save queue: changes to the same task are sent one after the other. */
export const saveQueueOfTask = ({ uuid }: Pick<KnownTask, 'uuid'>) => `task-${uuid}`;

/**
 * `failureEnding` completes the error message "The task …", for example with "was not moved.". If the user
 * has left the screen by then, the message also contains the task's title.
 */
export function useTaskSave(failureEnding: string, task: KnownTask) {
  const { isSaving, save } = useSave(`The task ${failureEnding}`, saveQueueOfTask(task));
  return {
    isSaving,
    save: (send: () => Promise<unknown>) => save(send, `The task "${task.title}" ${failureEnding}`),
  };
}

const scopeKeys = { property: 'propertyId', group: 'groupId', item: 'assetId' } as const;
const newScopeKeys = { property: 'newPropertyId', group: 'newGroupId', item: 'newAssetId' } as const;
export const taskPlaceVariables = ({ kind, uuid }: Place) => ({ [scopeKeys[kind]]: uuid });

export function reportTaskChange(taskId: Uuid, place: Place, changes: Partial<KnownTask> | null): void {
  dispatch(['handle-task-update', { taskId, place, taskData: changes ?? {} }]);
}

/** Creates the task only once, even if the user has to retry because an answer was lost. */
export async function createTask(task: TaskInput, place: Place, visit: Visit): Promise<KnownTask> {
  const { created } = await createOnce({
    subject: 'task',
    visit,
    values: { ...task, place },
    findEqual: async sentValues => {
      const home = idOfHomeIn(getState(), homeUuidOf(getState(), sentValues.place));
      if (!home) throw new RequestFailure('refused', 'The home of the task is not known yet.');
      return (await fetchTasksOfHome(home)).filter(other => matchesInput(other, sentValues)).map(withId);
    },
    create: async () => {
      const answer = await runMutation('mutation/task-add', { ...taskPlaceVariables(place), task });
      return withId(answer.task_add as KnownTask);
    },
    update: async ({ created: made }, { place: to, ...changes }) => {
      const changedEntries = Object.entries(changes).map(([field, value]) => [field, value ?? null]);
      const inputOf = (now: KnownTask) => ({ ...taskToInput(now), ...Object.fromEntries(changedEntries) });
      return withId(await editTask(made, placeOfTask(made) ?? place, inputOf, to));
    },
  });
  dispatch(['handle-task-create', { taskData: created, place }]);
  return created;
}
const withId = (created: KnownTask) => ({ id: created.uuid, created });

/**
 * Whether the task has the values that were sent. Compares only the fields that the home's list of tasks
 * contains. For the due date only the day counts, as the backend may return the date in another format.
 */
function matchesInput(task: KnownTask, { place, ...input }: TaskInput & { place: Place }): boolean {
  const comparableFields = ({ title, description, difficulty, due, repeat }: TaskInput) => [
    title,
    description || null,
    difficulty ?? null,
    parseUtcDate(due)?.toISOString().slice(0, 10),
    repeat?.unit && [repeat.unit, repeat.value],
  ];
  return (
    placeOfTask(task)?.uuid === place.uuid &&
    isEqual(comparableFields(taskToInput(task)), comparableFields(input))
  );
}

/**
 * Edits a task, and moves it if `newPlace` is given. `inputOf` gets the latest version of the task, which may
 * contain changes by another member, and returns the values to save.
 */
export async function editTask(
  task: KnownTask,
  place: Place,
  inputOf: (now: KnownTask) => TaskInput,
  newPlace?: Place,
): Promise<KnownTask> {
  const { now, at } = await fetchLatestTask(task, place);
  const isMoving = newPlace && newPlace.uuid !== at.uuid;
  const answer = await runMutation('mutation/task-edit', {
    ...taskPlaceVariables(at),
    ...(isMoving && { [newScopeKeys[newPlace.kind]]: newPlace.uuid }),
    task: { ...inputOf(now), uuid: task.uuid },
  });
  const taskData = answer.task_edit as KnownTask;
  if (isMoving)
    dispatch(['handle-task-update', { taskId: task.uuid, taskData, place: at, movedTo: newPlace }]);
  else reportTaskChange(task.uuid, at, taskData);
  return taskData;
}

export async function deleteTask(task: KnownTask, place: Place): Promise<void> {
  let at = place;
  const remove = async () => {
    at = (await fetchLatestTask(task, place)).at;
    await runMutation('mutation/task-delete', { ...taskPlaceVariables(at), taskId: task.uuid });
  };
  await trackDeletion(
    task.uuid,
    ignoreNotFound(remove(), async () => !(await fetchTaskIfExists(task, at))),
  );
  dispatch(['handle-task-delete', { taskId: task.uuid, place: at }]);
}
