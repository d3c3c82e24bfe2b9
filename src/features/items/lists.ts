/**
 * The backend returns the same item in several answers. These functions find all copies of an item, and
 * update them when the item changes. They change the draft `db`, and skip whatever is not loaded.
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

/**
 * The items of the selected home. Pass the state, not a draft: the result is cached, and a draft cannot be
 * used any more once its event handler has returned.
 */
export function itemsByUuid(state: State): ItemsByUuid {
  const groups = groupsIn(state);
  const index =
    indexes.get(groups) ??
    Object.fromEntries(groups.flatMap(({ assets }) => assets.map(item => [item.uuid, item])));
  indexes.set(groups, index);
  return index;
}

export type KnownItem = GroupedItem | OutlinedGroup['assets'][number] | ItemCard;

/** Finds an item of any home in the lists that are loaded. */
export const knownItemIn = (state: State, uuid: Uuid): KnownItem | undefined =>
  itemsByUuid(state)[uuid] ?? surroundingsOf(state, uuid)?.item ?? searchResultItemIn(state, uuid);

/**
 * The fields that an item's cards show, except those that never change or are updated separately. `tag` and
 * `model` are excluded, too: a card shows their new values only after its list is loaded again.
 */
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

/** A copy of an item in one of the backend's answers. Each answer has only some of these fields. */
type Copy = { id: AnyId; uuid?: Uuid } & Partial<
  Pick<Item, (typeof shownFields)[number] | 'parent' | 'primaryImage'>
>;
const isCopyOf = (uuid: Uuid) => (copy: Copy) => (copy.uuid ?? copy.id) === uuid;

/**
 * The lists of a group's items: on the home's screen, on the group's own screen, and in the outline, which
 * lists the groups and items of all homes.
 */
const groupLists = (db: State, group: Uuid) =>
  [
    groupIn(db, group)?.assets,
    groupDetailsIn(db, group)?.assets,
    db.outline?.groupsByUuid[group]?.assets,
  ] as (Copy[] | null | undefined)[];

/** The home's items that need attention, in one list for each reason. */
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

/** All loaded copies of the item, as parts of the draft: callers may change them. */
export function copiesOfItem({ db, state }: Drafted, uuid: Uuid): Copy[] {
  const open = answerIn(db, ['asset', uuid])?.data?.asset;
  const group = itemsByUuid(state)[uuid]?.parent?.id ?? open?.parent?.id;
  const inLists = [...(group ? groupLists(db, group) : []), ...summaryLists(db).map(({ assets }) => assets)];
  const timeline = timelineIn(db) ?? [];
  return [
    ...(open ? [open] : []),
    ...inLists.flatMap(list => (list as Copy[] | null)?.find(isCopyOf(uuid)) ?? []),
    ...searchResultsOfItem({ db, state }, uuid),
    // There can be thousands of tasks, and reading a draft is slow. So this searches the state, and reads
    // only the item's own tasks from the draft.
    ...(timelineIn(state) ?? []).flatMap(({ asset }, i) =>
      asset?.uuid === uuid ? (timeline[i]?.asset as Copy) : [],
    ),
  ];
}

/** Updates every loaded copy of an item with the fields that were just loaded. */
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

/**
 * Updates every loaded copy of an item with some changed fields. Fields that a copy does not
 * have are not added.
 */
export function changeItemCopies(context: Drafted, uuid: Uuid, fields: Partial<Item>): void {
  for (const copy of copiesOfItem(context, uuid))
    for (const [field, value] of Object.entries(fields))
      if (field in copy) Object.assign(copy, { [field]: value });
}

/** Removes a deleted item, of any home, from everything that is loaded. */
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
    // If the target list is not loaded yet, it will include the item when it loads.
    if (moved) targets[i]?.push(moved);
  });
  for (const group of [from, to.uuid]) {
    const target = db.outline?.groupsByUuid[group];
    if (target) target.assetCount = target.assets.length;
  }
}

/** Changes the group's name in the loaded copies of its items. */
export function renameGroupInItems(db: State, group: Uuid, name: string): void {
  const open = groupIn(db, group)?.assets.map(({ uuid }) => answerIn(db, ['asset', uuid])?.data?.asset);
  const lists = [...groupLists(db, group), ...summaryLists(db).map(({ assets }) => assets), open];
  for (const copy of lists.flatMap(list => (list ?? []) as (Copy | undefined)[]))
    if (copy?.parent?.id === group) copy.parent.name = name;
}

/** Removes deleted items or groups from the loaded lists, with their files, tasks and warnings. */
export function removeDeletedPlaces(context: Drafted, isDeleted: (place: Uuid) => boolean): void {
  removeFromSearch(context, isDeleted);
  removeFromSelectedHome(context, isDeleted);
}

/**
 * Removes an item from the selected home's lists after it was moved to another home. A search in all
 * homes still finds the item.
 */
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
