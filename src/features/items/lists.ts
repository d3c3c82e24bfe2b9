/**
 * The answers that show an item, and how they follow what happens to it. These change the draft `db`; what is
 * missing there stays so.
 */
import type { Group, GroupedItem, Item, ItemCard, SummaryItem } from '@/backend';
import type { AnyId, Uuid } from '@/lib/ids';
import { groupDetailsIn, groupIn, groupsIn, type OutlinedGroup, timelineIn } from '@/state/household';
import { surroundingsOf } from '@/state/places';
import {
  removeFromSearch,
  searchResultItemIn,
  searchResultsOfItem,
  singleHomeSearchResultIn,
} from '@/state/searchResults';
import { answerIn } from '@/state/shared';
import type { Drafted, State } from '@/store';

type ItemsByUuid = Partial<Record<Uuid, GroupedItem>>;
const indexes = new WeakMap<readonly Group[], ItemsByUuid>();

/** The items of the selected home. Worked out once for each list of groups: pass the state, not a draft. */
export function itemsByUuid(state: State): ItemsByUuid {
  const groups = groupsIn(state);
  const index =
    indexes.get(groups) ??
    Object.fromEntries(groups.flatMap(({ assets }) => assets.map(item => [item.uuid, item])));
  indexes.set(groups, index);
  return index;
}

export type KnownItem = GroupedItem | OutlinedGroup['assets'][number] | ItemCard;

/** An item of any home, as far as any list tells. */
export const knownItemIn = (state: State, uuid: Uuid): KnownItem | undefined =>
  itemsByUuid(state)[uuid] ?? surroundingsOf(state, uuid)?.item ?? searchResultItemIn(state, uuid);

/** What the home's cards hold of an item, but for what never changes or is followed in its own way. */
type CardField = Exclude<
  keyof Item & (keyof GroupedItem | keyof SummaryItem),
  'id' | 'uuid' | 'createdAt' | 'parent' | 'primaryImage' | 'tag' | 'model'
>;
const followedFields = {
  nickname: true,
  tagName: true,
  manufacturerName: true,
  modelNumber: true,
  alertStatus: true,
  recalls: true,
  tasks: true,
  warrantyState: true,
  manufacturerWarranty: true,
  extendedWarranty: true,
} satisfies Record<CardField | 'warrantyState', true>;
const shownFields = Object.keys(followedFields) as (keyof typeof followedFields)[];

/** An item as an answer shows it: each holds some of this. */
type Copy = { id: AnyId; uuid?: Uuid } & Partial<
  Pick<Item, (typeof shownFields)[number] | 'parent' | 'primaryImage'>
>;
const isCopyOf = (uuid: Uuid) => (copy: Copy) => (copy.uuid ?? copy.id) === uuid;

/** On the home, on the group's own screen, and where items can move to. */
const groupLists = (db: State, group: Uuid) =>
  [
    groupIn(db, group)?.assets,
    groupDetailsIn(db, group)?.assets,
    db.outline?.groupsByUuid[group]?.assets,
  ] as (Copy[] | null | undefined)[];

/** The home's items that want attention, by reason. */
function summaryLists(db: State): { assets: SummaryItem[] }[] {
  const summary = answerIn(db, 'property-asset-status-summary')?.data?.property?.assetStatusSummary;
  const reasons = [
    summary?.recall,
    summary?.transcription,
    summary?.task,
    summary?.warranty,
    summary?.question,
  ];
  return reasons.flatMap(reason => Object.values(reason ?? {})).flatMap(list => (list?.assets ? list : []));
}

/** Everything loaded that shows the item. */
export function copiesOfItem({ db, state }: Drafted, uuid: Uuid): Copy[] {
  const open = answerIn(db, ['asset', uuid])?.data?.asset;
  const group = itemsByUuid(state)[uuid]?.parent?.id ?? open?.parent?.id;
  const inLists = [...(group ? groupLists(db, group) : []), ...summaryLists(db).map(({ assets }) => assets)];
  const timeline = timelineIn(db) ?? [];
  return [
    ...(open ? [open] : []),
    ...inLists.flatMap(list => (list as Copy[] | null)?.find(isCopyOf(uuid)) ?? []),
    ...searchResultsOfItem({ db, state }, uuid),
    // There can be thousands of tasks: only those of the item are taken from the draft.
    ...(timelineIn(state) ?? []).flatMap(({ asset }, i) =>
      asset?.uuid === uuid ? (timeline[i]?.asset as Copy) : [],
    ),
  ];
}

/** What was just loaded of an item shows wherever the item does. */
export function refreshItemCopies(context: Drafted, item: Item): void {
  const { primaryImage: picture } = item;
  for (const copy of copiesOfItem(context, item.uuid)) {
    for (const field of shownFields) if (field in copy) Object.assign(copy, { [field]: item[field] });
    if ('primaryImage' in copy && copy.primaryImage?.id !== picture?.id) {
      const image = picture && { fileName: null, link: picture.imageLink, mediaType: picture.mediaType };
      Object.assign(copy, { primaryImage: picture && { ...picture, image } });
    }
  }
}

/** For an answer that holds only some of an item: each copy takes what it shows of these fields. */
export function changeItemCopies(context: Drafted, uuid: Uuid, fields: Partial<Item>): void {
  for (const copy of copiesOfItem(context, uuid))
    for (const [field, value] of Object.entries(fields))
      if (field in copy) Object.assign(copy, { [field]: value });
}

/** It was deleted, in whichever home. */
export function removeItem(context: Drafted, uuid: Uuid, group: Uuid | undefined): void {
  removeDeletedPlaces(context, place => place === uuid);
  if (!group) return;
  for (const list of groupLists(context.db, group)) {
    const index = list?.findIndex(isCopyOf(uuid)) ?? -1;
    if (index >= 0) list?.splice(index, 1);
  }
  const target = context.db.outline?.groupsByUuid[group];
  if (target) target.assetCount = target.assets.length;
}

export function moveItemToGroup(
  context: Drafted,
  uuid: Uuid,
  from: Uuid | null | undefined,
  to: { uuid: Uuid; name: string },
): void {
  const { db } = context;
  for (const copy of copiesOfItem(context, uuid)) {
    if (copy.parent) Object.assign(copy.parent, { id: to.uuid, name: to.name });
  }
  if (!from) return;
  const targets = groupLists(db, to.uuid);
  groupLists(db, from).forEach((list, i) => {
    const index = list?.findIndex(isCopyOf(uuid)) ?? -1;
    const moved = index >= 0 && list?.splice(index, 1)[0];
    // A list that is not loaded will come with the item in it.
    if (moved) targets[i]?.push(moved);
  });
  for (const group of [from, to.uuid]) {
    const target = db.outline?.groupsByUuid[group];
    if (target) target.assetCount = target.assets.length;
  }
}

/** Wherever an item names its group. */
export function renameGroupInItems(db: State, group: Uuid, name: string): void {
  const open = groupIn(db, group)?.assets.map(({ uuid }) => answerIn(db, ['asset', uuid])?.data?.asset);
  const lists = [...groupLists(db, group), ...summaryLists(db).map(({ assets }) => assets), open];
  for (const copy of lists.flatMap(list => (list ?? []) as (Copy | undefined)[]))
    if (copy?.parent?.id === group) copy.parent.name = name;
}

/** They were deleted: their files, tasks and warnings go with them. */
export function removeDeletedPlaces(context: Drafted, isDeleted: (place: Uuid) => boolean): void {
  removeFromSearch(context, isDeleted);
  removeFromSelectedHome(context, isDeleted);
}

/** It lies in another home than the selected one now, where a search of all homes still finds it. */
export function moveItemOutOfSelectedHome(context: Drafted, uuid: Uuid): void {
  const isMovedItem = (place: Uuid) => place === uuid;
  removeFromSearch(context, isMovedItem, singleHomeSearchResultIn);
  removeFromSelectedHome(context, isMovedItem);
}

function removeFromSelectedHome({ db, state }: Drafted, isRemoved: (place: Uuid) => boolean): void {
  for (const list of summaryLists(db)) list.assets = list.assets.filter(({ uuid }) => !isRemoved(uuid));
  for (const { id } of groupsIn(state)) {
    const open = groupDetailsIn(db, id);
    if (open?.assets) open.assets = open.assets.filter(item => !isRemoved(item.id));
  }
  const home = answerIn(db, 'timeline')?.data?.entity;
  const isRemovedPlace = (place: Uuid | undefined) => place !== undefined && isRemoved(place);
  if (home)
    home.timeline = (timelineIn(state) ?? []).filter(
      ({ asset, group }) => !isRemovedPlace(asset?.uuid) && !isRemovedPlace(group?.id),
    );
}
