/**
 * The backend finds a task only by the item, group or home that it belongs to. If another member has moved
 * the task, or a move has succeeded without an answer, these functions search for it.
 */
import { type KnownTask, RequestFailure, runQuery } from '@/backend';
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

/** Searches all homes for a task that is no longer at its place. Undefined if the task was deleted. */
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
 * Fetches the latest version of a task, which somebody else may have changed, moved or deleted. If it was
 * moved or deleted, the loaded lists are updated. Resolves to undefined if the task was deleted, and rejects
 * if that can't be found out.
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
 * Fetches the latest version of a task. Call this before each change to a task. Rejects if the task was
 * deleted or if no answer came. If the backend refuses to return the task, this resolves to the given
 * `task`, unless that may be out of date.
 */
export async function fetchLatestTask(task: KnownTask, place: Place): Promise<PresentTask> {
  const isInvalidated = answerIn(getState(), ['task', task.uuid])?.isInvalidated;
  const present = await fetchTaskIfExists(task, place).catch((failure: RequestFailure) => {
    if (failure.kind === 'refused' && !isInvalidated) return { now: task, at: place };
    throw new RequestFailure('unanswered', failure.message, { cause: failure });
  });
  if (present) return present;
  throw new RequestFailure('refused', 'The task has been deleted.', {
    reason: 'It has been deleted.',
    isNotFound: true,
  });
}
