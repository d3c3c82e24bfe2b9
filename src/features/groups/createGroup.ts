import { RequestFailure, runMutation } from '@/backend';
import type { AnyId, Uuid } from '@/lib/ids';

/** Makes a group in a home. Fails with a `RequestFailure`. */
export async function createGroup(propertyId: AnyId, name: string): Promise<Uuid> {
  const { assetGroup_create: created } = await runMutation('mutation/asset-group-create', {
    propertyId,
    name,
  });
  if (!created?.assetGroup) throw new RequestFailure('refused', 'The answer names no group.');
  return created.assetGroup.id;
}
