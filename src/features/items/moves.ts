/** What happens in the cached lists when an item moves. These change drafts of the state in place. */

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
