import { RequestFailure, runMutation, runQuery } from '@/backend';
import type { AnyId, Uuid } from '@/lib/ids';
import { createOnce, doubtAbout } from '@/state/createOnce';
import { useSave } from '@/state/useSave';

/** One new group at a time, whichever form sends it, also when that was left and opened again. */
export const useGroupCreation = () => useSave('The group was not created.', 'asset-group-create');

/** Makes a group in a home, once, however often the person has to try. Fails with a `RequestFailure`. */
export async function createGroup(propertyId: AnyId, name: string): Promise<Uuid> {
  const { id } = await createOnce({
    doubt: doubtAbout('group', propertyId, name),
    findEqual: async () => {
      const { property } = await runQuery('query/property-groups', { id: propertyId });
      const equal = property?.assetGroups?.filter(group => group.name.trim() === name.trim()) ?? [];
      return equal.map(({ uuid }) => ({ id: uuid }));
    },
    create: async () => {
      const { assetGroup_create: created } = await runMutation('mutation/asset-group-create', {
        propertyId,
        name,
      });
      if (!created?.assetGroup) throw new RequestFailure('refused', 'The answer names no group.');
      return { id: created.assetGroup.id };
    },
  });
  return id;
}
