import { RequestFailure, runMutation, runQuery } from '@/backend';
import type { Id, Uuid } from '@/lib/ids';
import { normalizeText } from '@/lib/text';
import { createOnce, lookupOptions } from '@/state/createOnce';
import type { Visit } from '@/state/visit';

/**
 * Creates a group in a home. If an attempt got no answer, a retry does not create a second group.
 * Fails with a `RequestFailure`.
 */
export async function createGroup(propertyId: Id, name: string, visit: Visit): Promise<Uuid> {
  const { id } = await createOnce<{ id: Uuid }, { name: string }>({
    // Includes the home's id: a retry in another home must create a new group there.
    subject: `group of ${propertyId}`,
    visit,
    values: { name },
    findEqual: async sentValues => {
      const { property } = await runQuery('query/property-groups', { id: propertyId }, lookupOptions);
      return (property?.assetGroups ?? [])
        .filter(group => normalizeText(group.name) === normalizeText(sentValues.name))
        .map(({ uuid }) => ({ id: uuid }));
    },
    create: async () => {
      const answer = await runMutation('mutation/asset-group-create', { propertyId, name });
      const created = answer.assetGroup_create?.assetGroup;
      if (!created) throw new RequestFailure('refused', 'The answer names no group.');
      return { id: created.id };
    },
    update: async group => {
      await runMutation('mutation/asset-group-update', { id: group.id, name });
      return group;
    },
  });
  return id;
}
