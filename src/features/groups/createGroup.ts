import { RequestFailure, runMutation, runQuery } from '@/backend';
import type { Id, Uuid } from '@/lib/ids';
import { createOnce, triesOf, type Visit } from '@/state/createOnce';
import { useSave } from '@/state/useSave';

/** One new group at a time, whichever form sends it, also when that was left and opened again. */
export const useGroupCreation = () => useSave('The group was not created.', 'asset-group-create');

/** Makes a group in a home, once, however often the person has to try. Fails with a `RequestFailure`. */
export async function createGroup(propertyId: Id, name: string, visit: Visit): Promise<Uuid> {
  const values = { propertyId, name };
  const { id } = await createOnce<{ id: Uuid; name: string }, typeof values>({
    tries: triesOf(visit, 'group', values),
    values,
    findAll: async () => {
      const { property } = await runQuery('query/property-groups', { id: propertyId });
      return (property?.assetGroups ?? []).map(({ uuid, name }) => ({ id: uuid, name }));
    },
    // Another home may have been chosen since.
    isLike: (group, tried) => tried.propertyId === propertyId && group.name.trim() === tried.name.trim(),
    create: async () => {
      const { assetGroup_create: created } = await runMutation('mutation/asset-group-create', values);
      if (!created?.assetGroup) throw new RequestFailure('refused', 'The answer names no group.');
      return { id: created.assetGroup.id, name };
    },
    update: async group => {
      await runMutation('mutation/asset-group-update', { id: group.id, name });
      return group;
    },
  });
  return id;
}
