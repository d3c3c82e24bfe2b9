/** The backend finds a task at its place only, and another phone or a lost change may have moved it from there. */
import { type KnownTask, RequestFailure, runQuery } from '@/backend';
import type { Id, Uuid } from '@/lib/ids';
import { homesOf } from '@/state/household';
import type { Place } from '@/state/places';
import { placeOfTask } from './task';

const scopeNames = { property: 'Property', group: 'AssetGroup', item: 'Asset' } as const;

export const taskAt = (task: Uuid, { kind, uuid }: Place) => ({
  id: task,
  scopeId: uuid,
  scopeName: scopeNames[kind],
});

export async function tasksOfHome(id: Id): Promise<KnownTask[]> {
  const { entity } = await runQuery('query/timeline', { id }, { isWhole: true });
  return entity?.timeline ?? [];
}

/** Looks through all homes for a task that was not at its place. Undefined when it is gone. */
export async function findTask(uuid: Uuid): Promise<{ task: KnownTask; place: Place } | undefined> {
  const homes = homesOf((await runQuery('query/properties', {}, { isWhole: true })).me);
  const tasks = (await Promise.all(homes.map(home => tasksOfHome(home.id)))).flat();
  const task = tasks.find(other => other.uuid === uuid);
  const place = task && placeOfTask(task);
  return place && { task, place };
}

/** All of a task as it is now. Undefined when it is gone. */
export async function loadTask(uuid: Uuid, place: Place): Promise<KnownTask | undefined> {
  const ask = async (at: Place) =>
    (await runQuery('query/task', taskAt(uuid, at), { isQuiet: true })).lookupTask ?? undefined;
  try {
    return await ask(place);
  } catch (error) {
    if (!(error instanceof RequestFailure && error.isNotFound)) throw error;
    const found = await findTask(uuid);
    return found && ask(found.place);
  }
}
