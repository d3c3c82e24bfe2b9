/**
 * The answers that show an item, and how they follow what happens to it. These change the draft `db`; what is
 * missing there stays so.
 */
import type { Group, GroupedItem, Item, ItemCard, SummaryItem } from '@/backend';
import type { AnyId, Uuid } from '@/lib/ids';
import { groupIn, groupsIn, type OutlinedGroup, openGroupIn, timelineIn } from '@/state/household';
import { surroundingsOf } from '@/state/places';
import {
  homeSearchedAloneIn,
  removeFromSearch,
  searchedCopiesOfItem,
  searchedItemIn,
} from '@/state/searched';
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
  itemsByUuid(state)[uuid] ?? surroundingsOf(state, uuid)?.item ?? searchedItemIn(state, uuid);

/** What the home's cards hold of an item, but for what never changes or is followed in its own way. */
type CardField = Exclude<
  keyof Item & (keyof GroupedItem | keyof SummaryItem),
  'id' | 'uuid' | 'createdAt' | 'parent' | 'primaryImage' | 'tag' | 'model'
>;
const follows = {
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
const shownFields = Object.keys(follows) as (keyof typeof follows)[];

/** An item as an answer shows it: each holds some of this. */
type Copy = { id: AnyId; uuid?: Uuid } & Partial<
  Pick<Item, (typeof shownFields)[number] | 'parent' | 'primaryImage'>
>;
const isOf = (uuid: Uuid) => (copy: Copy) => (copy.uuid ?? copy.id) === uuid;

/** On the home, on the group's own screen, and where items can move to. */
const groupLists = (db: State, group: Uuid) =>
  [groupIn(db, group)?.assets, openGroupIn(db, group)?.assets, db.outline?.groupsByUuid[group]?.assets] as (
    | Copy[]
    | null
    | undefined
  )[];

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
export function copiesOf({ db, state }: Drafted, uuid: Uuid): Copy[] {
  const open = answerIn(db, ['asset', uuid])?.data?.asset;
  const group = itemsByUuid(state)[uuid]?.parent?.id ?? open?.parent?.id;
  const inLists = [...(group ? groupLists(db, group) : []), ...summaryLists(db).map(({ assets }) => assets)];
  const timeline = timelineIn(db) ?? [];
  return [
    ...(open ? [open] : []),
    ...inLists.flatMap(list => (list as Copy[] | null)?.find(isOf(uuid)) ?? []),
    ...searchedCopiesOfItem({ db, state }, uuid),
    // There can be thousands of tasks: only those of the item are taken from the draft.
    ...(timelineIn(state) ?? []).flatMap(({ asset }, i) =>
      asset?.uuid === uuid ? (timeline[i]?.asset as Copy) : [],
    ),
  ];
}

/** What was just loaded of an item shows wherever the item does. */
export function refreshCopies(context: Drafted, item: Item): void {
  const { primaryImage: picture } = item;
  for (const copy of copiesOf(context, item.uuid)) {
    for (const field of shownFields) if (field in copy) Object.assign(copy, { [field]: item[field] });
    if ('primaryImage' in copy && copy.primaryImage?.id !== picture?.id) {
      const image = picture && { fileName: null, link: picture.imageLink, mediaType: picture.mediaType };
      Object.assign(copy, { primaryImage: picture && { ...picture, image } });
    }
  }
}

/** For an answer that holds only some of an item: each copy takes what it shows of these fields. */
export function changeCopies(context: Drafted, uuid: Uuid, fields: Partial<Item>): void {
  for (const copy of copiesOf(context, uuid))
    for (const [field, value] of Object.entries(fields))
      if (field in copy) Object.assign(copy, { [field]: value });
}

/** It was deleted, in whichever home. */
export function removeItem(context: Drafted, uuid: Uuid, group: Uuid | undefined): void {
  removeFromHome(context, place => place === uuid);
  if (!group) return;
  for (const list of groupLists(context.db, group)) {
    const index = list?.findIndex(isOf(uuid)) ?? -1;
    if (index >= 0) list?.splice(index, 1);
  }
  const target = context.db.outline?.groupsByUuid[group];
  if (target) target.assetCount = target.assets.length;
}

export function moveToGroup(
  context: Drafted,
  uuid: Uuid,
  from: Uuid | null | undefined,
  to: { uuid: Uuid; name: string },
): void {
  const { db } = context;
  for (const copy of copiesOf(context, uuid)) {
    if (copy.parent) Object.assign(copy.parent, { id: to.uuid, name: to.name });
  }
  if (!from) return;
  const targets = groupLists(db, to.uuid);
  groupLists(db, from).forEach((list, i) => {
    const index = list?.findIndex(isOf(uuid)) ?? -1;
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
export function renameParent(db: State, group: Uuid, name: string): void {
  const open = groupIn(db, group)?.assets.map(({ uuid }) => answerIn(db, ['asset', uuid])?.data?.asset);
  const lists = [...groupLists(db, group), ...summaryLists(db).map(({ assets }) => assets), open];
  for (const copy of lists.flatMap(list => (list ?? []) as (Copy | undefined)[]))
    if (copy?.parent?.id === group) copy.parent.name = name;
}

/** They were deleted: their files, tasks and warnings go with them. */
export function removeFromHome(context: Drafted, isGone: (place: Uuid) => boolean): void {
  removeFromSearch(context, isGone);
  removeFromSelectedHome(context, isGone);
}

/** It lies in another home than the selected one now, where a search of all homes still finds it. */
export function moveOutOfHome(context: Drafted, uuid: Uuid): void {
  const isGone = (place: Uuid) => place === uuid;
  removeFromSearch(context, isGone, homeSearchedAloneIn);
  removeFromSelectedHome(context, isGone);
}

function removeFromSelectedHome({ db, state }: Drafted, isGone: (place: Uuid) => boolean): void {
  for (const list of summaryLists(db)) list.assets = list.assets.filter(({ uuid }) => !isGone(uuid));
  for (const { id } of groupsIn(state)) {
    const open = openGroupIn(db, id);
    if (open?.assets) open.assets = open.assets.filter(item => !isGone(item.id));
  }
  const home = answerIn(db, 'timeline')?.data?.entity;
  const isOfGone = (place: Uuid | undefined) => place !== undefined && isGone(place);
  if (home)
    home.timeline = (timelineIn(state) ?? []).filter(
      ({ asset, group }) => !isOfGone(asset?.uuid) && !isOfGone(group?.id),
    );
}
