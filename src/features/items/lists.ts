/** The lists that hold an item, and how they follow it. These change a draft; what is missing stays so. */
import type { GroupedItem, Item, ItemCard } from '@/backend';
import { groupIn, openGroupIn } from '@/features/groups/answers';
import type { Uuid } from '@/lib/ids';
import { answerIn } from '@/state/generic';
import type { State } from '@/store';
import type { MoveGroup } from './moves';
import { assetStatusSummarySection, type SummarySectionKey, summarySectionKeys } from './statusSummary';

type ListedItem = GroupedItem | ItemCard | MoveGroup['assets'][number];
const uuidOf = (item: ListedItem): Uuid => ('uuid' in item ? item.uuid : item.id);

/** On the home, on the group's own screen, and where items can move to. */
const listsOf = (db: State, group: Uuid) =>
  [
    groupIn(db, group)?.assets,
    openGroupIn(db, group)?.assets,
    db.moveTargets?.groupsByUuid[group]?.assets,
  ] as (ListedItem[] | null | undefined)[];

export function moveAsset(
  db: State,
  uuid: Uuid,
  from: Uuid | null | undefined,
  to: { uuid: Uuid; name: string },
): void {
  const parent = { id: to.uuid, name: to.name };
  const open = answerIn(db, ['asset', uuid])?.data?.asset;
  if (open) open.parent = { ...open.parent, ...parent };
  if (!from) return;

  const targets = listsOf(db, to.uuid);
  listsOf(db, from).forEach((list, i) => {
    const index = list?.findIndex(item => uuidOf(item) === uuid) ?? -1;
    const item = list?.[index];
    if (!item) return;
    list?.splice(index, 1);
    if ('parent' in item) item.parent = { ...item.parent, ...parent };
    targets[i]?.push(item);
  });
  for (const group of [from, to.uuid]) {
    const target = db.moveTargets?.groupsByUuid[group];
    if (target) target.assetCount = target.assets.length;
  }
}

const shownFields = ['nickname', 'tagName', 'manufacturerName', 'modelNumber', 'alertStatus'] as const;

/** What was just loaded of an item shows wherever it is listed. */
export function refreshListedAsset(db: State, item: Item): void {
  const { primaryImage: picture, parent } = item;
  for (const list of parent?.id ? listsOf(db, parent.id) : []) {
    const listed = list?.find(entry => uuidOf(entry) === item.uuid);
    if (!listed) continue;
    for (const field of shownFields) if (field in listed) Object.assign(listed, { [field]: item[field] });
    if ('primaryImage' in listed && listed.primaryImage?.id !== picture?.id) {
      const image = picture && { fileName: null, link: picture.imageLink, mediaType: picture.mediaType };
      listed.primaryImage = picture && { ...picture, image };
    }
  }
}

export function removeFromSummarySection(db: State, uuid: Uuid, key: SummarySectionKey): void {
  const summary = answerIn(db, 'property-asset-status-summary')?.data?.property?.assetStatusSummary;
  const section = assetStatusSummarySection(summary, key);
  if (section?.assets) section.assets = section.assets.filter(item => item.uuid !== uuid);
}

/** An item that was deleted, or moved to another home: its tasks and warnings go with it. */
export function removeFromHome(db: State, uuid: Uuid): void {
  for (const key of summarySectionKeys) removeFromSummarySection(db, uuid, key);
  const timeline = answerIn(db, 'timeline')?.data?.entity;
  if (timeline?.timeline) timeline.timeline = timeline.timeline.filter(task => task.asset?.uuid !== uuid);
}
