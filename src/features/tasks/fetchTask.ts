/** The backend finds a task at its place only, and another phone or a lost change may have moved it from there. */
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

/** Looks through all homes for a task that was not at its place. Undefined when it is gone. */
export async function findTaskInAllHomes(uuid: Uuid): Promise<{ task: KnownTask; place: Place } | undefined> {
  const homes = homesOf((await runQuery('query/properties', {}, { isQuiet: true, rejectPartial: true })).me);
  const tasks = (await Promise.all(homes.map(home => fetchTasksOfHome(home.id)))).flat();
  const task = tasks.find(other => other.uuid === uuid);
  const place = task && placeOfTask(task);
  return place && { task, place };
}

/** All of a task as it is now. Undefined when it is gone. */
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
  /** Where it is now. */
  at: Place;
}

/**
 * Looks for a task that somebody else may have changed, moved or deleted, and tells the lists of a move and of its end.
 * Undefined when it is gone; fails when nobody knows.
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
 * Each change of a task begins here. As with `fetchLatestAnswer` it fails without an answer, and goes on with the held copy
 * where only the question is refused. Once the task is gone a change makes no sense.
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
