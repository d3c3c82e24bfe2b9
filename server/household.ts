/*
 * Walks and maintains the tree of homes, groups and items, with contents and tasks attached to any
 * of them. Children store the uuid of their parent, so lists are found by query and `homeOf`
 * climbs upwards step by step. Deletion goes the other way: each remove function clears what is
 * inside or refers to its record before removing the record itself, so nothing is left pointing to
 * it.
 */
import {
  type Account,
  type Content,
  database,
  db,
  type Group,
  type Home,
  type Item,
  type Task,
} from './store';
import type { Row, Table } from './store/table';

const bySortOrder = <T extends { sortOrder: number }>(one: T, other: T) => one.sortOrder - other.sortOrder;

export const groupsOf = (home: Home) => db.groups.where('home', home.uuid).sort(bySortOrder);
export const itemsOf = (group: Group) => db.items.where('group', group.uuid).sort(bySortOrder);
export const itemsIn = (home: Home) => groupsOf(home).flatMap(itemsOf);

/**
 * Uses the maximum, so siblings may come in any order: 4 and 0 give 5. Without siblings, -1 + 1
 * gives 0.
 */
export const nextSortOrder = (siblings: { sortOrder: number }[]) =>
  siblings.reduce((last, { sortOrder }) => Math.max(last, sortOrder), -1) + 1;

/** Moves a group or an item to a new position among its siblings, and renumbers all of them. */
export function placeAt<T extends Row & { sortOrder: number }>(
  table: Table<T>,
  siblings: T[],
  moved: T,
  place: number,
) {
  // The moved row is taken out first, so `place` counts among the others. Moving A to 1 in A, B, C
  // gives B, A, C. A place past the end puts it last.
  const order = siblings.filter(({ uuid }) => uuid !== moved.uuid);
  order.splice(place, 0, moved);
  // Rows that already have the right number are not written again, as C in this example.
  order.forEach((row, sortOrder) => {
    if (row.sortOrder !== sortOrder) table.change(row, { sortOrder } as Partial<T>);
  });
}

/** A record that files and tasks can belong to. */
export type Place = Home | Group | Item;

/**
 * Each group comes directly before its own items, and the home comes first.
 */
export const placesIn = (home: Home): Place[] => [
  home,
  ...groupsOf(home).flatMap(group => [group, ...itemsOf(group)]),
];

export const parentPlace = (row: Content | Task) => database.find(row.parent) as Place | undefined;

/** Finds the home that a record belongs to. Undefined if the record belongs to no home. */
export function homeOf(row: Row | undefined): Home | undefined {
  // An item leads to its group, and a file or task to its place, until a home is reached. If a
  // link on the way is missing, the undefined row ends in the default case.
  switch (row?.__typename) {
    case 'Property':
      return row as Home;
    case 'AssetGroup':
      return db.homes.get((row as Group).home);
    case 'Asset':
      return homeOf(db.groups.get((row as Item).group));
    case 'Content':
    case 'Task':
      return homeOf(parentPlace(row as Content | Task));
    case 'Recall':
      return homeOf(db.items.get((row as unknown as { item: string }).item));
    case 'ServiceProvider':
    case 'PropertyAccess':
    case 'PropertyTransferRequest':
      return db.homes.get((row as unknown as { home: string }).home);
    default:
      return undefined;
  }
}

/**
 * Pending invitations have no account yet, so their homes are not included.
 */
export const homesOf = (account: Account) =>
  db.accesses.where('account', account.uuid).map(access => db.homes.get(access.home) as Home);

// Deleting a record and everything inside it

function removeInside(place: Place) {
  for (const content of db.contents.where('parent', place.uuid)) db.contents.remove(content);
  // Goes through `removeTask`, so that the task's notifications disappear too.
  for (const task of db.tasks.where('parent', place.uuid)) removeTask(task);
}

export function removeTask(task: Task) {
  for (const notification of db.notifications.where('task', task.uuid)) db.notifications.remove(notification);
  db.tasks.remove(task);
}

export function removeItem(item: Item) {
  removeInside(item);
  for (const notification of db.notifications.where('item', item.uuid)) db.notifications.remove(notification);
  for (const recall of db.recalls.where('item', item.uuid)) db.recalls.remove(recall);
  db.items.remove(item);
}

export function removeGroup(group: Group) {
  for (const item of db.items.where('group', group.uuid)) removeItem(item);
  removeInside(group);
  db.groups.remove(group);
}

export function removeHome(home: Home) {
  for (const group of db.groups.where('home', home.uuid)) removeGroup(group);
  removeInside(home);
  for (const provider of db.providers.where('home', home.uuid)) db.providers.remove(provider);
  for (const transfer of db.transfers.where('home', home.uuid)) db.transfers.remove(transfer);
  // The list is kept because the accounts are needed after their accesses are gone. New defaults
  // are chosen last, when the removed home can no longer be picked.
  const accesses = db.accesses.where('home', home.uuid);
  for (const access of accesses) db.accesses.remove(access);
  db.homes.remove(home);
  for (const { account } of accesses) chooseDefaultHome(account);
}

/** Chooses a new default home if the account has none, or has lost access to the old one. */
export function chooseDefaultHome(accountUuid: string | null) {
  const account = db.accounts.get(accountUuid);
  const homes = account ? homesOf(account) : [];
  // A default that is still accessible stays. Otherwise the first remaining home takes its place,
  // or null if there is none.
  if (account && !homes.some(home => home.uuid === account.defaultHome)) {
    db.accounts.change(account, { defaultHome: homes[0]?.uuid ?? null });
  }
}
