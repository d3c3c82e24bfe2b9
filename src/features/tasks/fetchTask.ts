/**
 * To find a task, the backend must know the item, group or home that the task belongs to. The app's
 * information may be old, for example if another member has moved the task. Then these functions search for
 * the task in all homes.
 */
import { ifStillSignedIn, type KnownTask, RequestFailure, runQuery } from '@/backend';
import type { Id, Uuid } from '@/lib/ids';
import { homesOf } from '@/state/household';
import type { Place } from '@/state/places';
import { answerIn } from '@/state/shared';
import { dispatch, getState } from '@/store';
import { placeOfTask } from './task';

const scopeNames = { property: 'Property', group: 'AssetGroup', item: 'Asset' } as const;

export const taskQueryVariables = (task: Uuid, { kind, uuid }: Place) => ({
  id: task,
  scopeId: uuid,
  scopeName: scopeNames[kind],
});

export async function fetchTasksOfHome(id: Id): Promise<KnownTask[]> {
  const { entity } = await runQuery('query/timeline', { id }, { isQuiet: true, rejectPartial: true });
  return entity?.timeline ?? [];
}

/** Searches all homes for a task that may have been moved. Undefined if the task was deleted. */
export async function findTaskInAllHomes(uuid: Uuid): Promise<{ task: KnownTask; place: Place } | undefined> {
  const homes = homesOf((await runQuery('query/properties', {}, { isQuiet: true, rejectPartial: true })).me);
  const tasks = (await Promise.all(homes.map(home => fetchTasksOfHome(home.id)))).flat();
  const task = tasks.find(other => other.uuid === uuid);
  const place = task && placeOfTask(task);
  return place && { task, place };
}

/** Loads the latest version of a task with all its fields. Undefined if the task was deleted. */
async function loadTask(uuid: Uuid, place: Place): Promise<KnownTask | undefined> {
  const fetchAt = async (at: Place) =>
    (await runQuery('query/task', taskQueryVariables(uuid, at), { isQuiet: true })).lookupTask ?? undefined;
  try {
    return await fetchAt(place);
  } catch (error) {
    if (!(error instanceof RequestFailure && error.isNotFound)) throw error;
    const found = await findTaskInAllHomes(uuid);
    return found && fetchAt(found.place);
  }
}

interface PresentTask {
  now: KnownTask;
  /** The item, group or home that the task belongs to now. */
  at: Place;
}

/**
 * Fetches the latest version of a task. Resolves to undefined if the task was deleted. Rejects if the backend
 * gives no clear answer. If the task was moved or deleted, this also updates the loaded lists.
 */
export async function fetchTaskIfExists(task: KnownTask, place: Place): Promise<PresentTask | undefined> {
  const taskId = task.uuid;
  const now = await loadTask(taskId, place);
  if (!now) {
    dispatch(['handle-task-delete', { taskId, place }]);
    return undefined;
  }
  const at = placeOfTask(now) ?? place;
  if (at.uuid !== place.uuid) dispatch(['handle-task-update', { taskId, taskData: now, place, movedTo: at }]);
  return { now, at };
}

/**
 * Call this before each change to a task, to apply the change to the latest version. Rejects if the task was
 * deleted, or if no answer came.
 *
 * If the backend refuses to return the task, this resolves to the `task` that was passed in, so that the
 * change is still tried. But if that version may be out of date, this rejects.
 */
export async function fetchLatestTask(task: KnownTask, place: Place): Promise<PresentTask> {
  const isInvalidated = answerIn(getState(), ['task', task.uuid])?.isInvalidated;
  const fetched = fetchTaskIfExists(task, place).catch((failure: RequestFailure) => {
    if (failure.kind === 'refused' && !isInvalidated) return { now: task, at: place };
    throw new RequestFailure('unanswered', failure.message, { cause: failure });
  });
  const present = await ifStillSignedIn(fetched);
  if (present) return present;
  throw new RequestFailure('refused', 'The task has been deleted.', {
    reason: 'It has been deleted.',
    isNotFound: true,
  });
}
