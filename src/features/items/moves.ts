/** Where an item can move to, and what happens in the cached lists then. These change drafts in place. */
import type { AnswerTo } from '@/backend';
import type { Uuid } from '@/lib/ids';

type MoveAnswer = AnswerTo<'query/change-parent-screen-query'>;
type MovePropertyAnswer = NonNullable<
  NonNullable<NonNullable<MoveAnswer['me']>['propertyRights']>[number]['property']
>;
/** A group with its items, of any of the user's homes. */
export type MoveGroup = NonNullable<MovePropertyAnswer['assetGroups']>[number];
/** A home with the uuids of its groups. */
export type MoveProperty = Omit<MovePropertyAnswer, 'assetGroups'> & { assetGroups: Uuid[] };

declare module '@/store' {
  interface State {
    /** Where an item can move to, over all homes of the user. Kept when it cannot be loaded again. */
    moveTargets?: { properties: MoveProperty[]; groupsByUuid: Partial<Record<Uuid, MoveGroup>> };
  }
}

interface ItemRef {
  uuid: string;
}

export function removeAssetFromCachedGroup(
  groups: { id: string; assets: ItemRef[] }[],
  move: { assetGroupUuid: string; assetUuid: string },
): void {
  const group = groups.find(({ id }) => id === move.assetGroupUuid);
  if (group) group.assets = group.assets.filter(({ uuid }) => uuid !== move.assetUuid);
}

/** Groups that were not loaded stay so: they will come with the item in place. */
export function moveAssetBetweenGroupMaps<Item extends ItemRef>(
  groups: Partial<Record<string, { assetCount: number; assets: Item[] }>>,
  move: { currentAssetGroupUuid: string; newAssetGroupUuid: string; asset: Item },
): void {
  const from = groups[move.currentAssetGroupUuid];
  if (from) {
    from.assetCount -= 1;
    from.assets = from.assets.filter(({ uuid }) => uuid !== move.asset.uuid);
  }
  const to = groups[move.newAssetGroupUuid];
  if (to) {
    to.assetCount += 1;
    to.assets.push(move.asset);
  }
}
