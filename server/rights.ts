import { homeOf, homesOf } from './household';
import { notFound, Refusal } from './refusal';
import { type Account, database, db, type Home } from './store';
import type { Row, Table } from './store/table';

export const roleIn = (account: Account, home: Home) =>
  db.accesses.where('account', account.uuid).find(access => access.home === home.uuid)?.shareType;

export const ownHomesOf = (account: Account) =>
  homesOf(account).filter(home => roleIn(account, home) === 'owner');

export const mayRead = (account: Account, row: Row) => {
  const home = homeOf(row);
  return home !== undefined && roleIn(account, home) !== undefined;
};

/**
 * Returns the record only if the user may read it. Use this for a record that another record refers to. For
 * example, the item of an old notification may now be in a home that the user has no access to.
 */
export const ifReadable = <T extends Row>(account: Account, row: T | undefined) =>
  row && mayRead(account, row) ? row : undefined;

type Right = 'read' | 'change' | 'own';

/**
 * Finds a record of a home by its id or uuid. Throws an error if the user does not have the required right.
 * Always use this function to find a record that is going to be changed.
 */
export function findAuthorized<T extends Row>(
  account: Account,
  table: Table<T>,
  idOrUuid: string,
  right: Right,
): T {
  const row = database.find(idOrUuid);
  const home = row?.__typename === table.type ? homeOf(row) : undefined;
  const role = home && roleIn(account, home);
  if (!role) throw notFound();
  if (right !== 'read' && role === 'read_only') {
    throw new Refusal(403, 'You can look at this property, but not change it.');
  }
  if (right === 'own' && role !== 'owner') {
    throw new Refusal(403, 'Only the primary account holder can do this.');
  }
  return row as T;
}
