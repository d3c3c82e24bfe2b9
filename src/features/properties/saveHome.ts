import { type Address, type ListedProperty, runMutation, runQuery } from '@/backend';
import type { Id } from '@/lib/ids';
import { stripTypenameKeys } from '@/lib/stripTypenameKeys';
import { trimmed } from '@/lib/text';
import { homesOf } from '@/state/household';
import { fetchLatestAnswer } from '@/state/invalidation';
import { reloadOutline } from '@/state/outline';
import { answerIn } from '@/state/shared';
import { useSave } from '@/state/useSave';
import { dispatch, getState } from '@/store';
import { countryOfRegion } from './addresses';

export const addressFields = ['street1', 'street2', 'locality', 'region', 'postalCode'] as const;
export type HomeTexts = Record<(typeof addressFields)[number] | 'nickname', string>;

type EditedHome = Pick<ListedProperty, 'id' | 'nickname' | 'address'>;

/** A home's name and address as the texts of a form. Missing values become empty texts. */
export const homeTextsOf = ({
  nickname,
  address,
}: {
  nickname: string | null;
  address: Partial<Address> | null;
}): HomeTexts => ({
  ...(Object.fromEntries(addressFields.map(field => [field, address?.[field] ?? ''])) as HomeTexts),
  nickname: nickname ?? '',
});

/**
 * The variables for saving a home with these changes. If the address has changed, the country is derived from
 * its region.
 */
export function propertyUpdateInput(home: EditedHome, { nickname, ...changed }: Partial<HomeTexts>) {
  const address: Partial<Address> = { ...stripTypenameKeys(home.address), ...changed };
  if (Object.keys(changed).length > 0) address.country = countryOfRegion(address.region);
  return { id: home.id, nickname: nickname ?? home.nickname, address };
}

/** Fetches the latest version of a home. If the user no longer has the home, returns the given copy. */
export async function fetchLatestHome<Home extends Pick<ListedProperty, 'id'>>(home: Home) {
  const listed = homesOf((await fetchLatestAnswer('properties'))?.me);
  return listed.find(({ id }) => id === home.id) ?? home;
}

/** Fetches the home as the backend has it now. Undefined if the user no longer has the home. */
export async function lookUpHome(id: Id): Promise<ListedProperty | undefined> {
  const { me } = await runQuery('query/properties', {}, { isQuiet: true, rejectPartial: true });
  return homesOf(me).find(home => home.id === id);
}

export async function saveHome(home: EditedHome, changes: Partial<HomeTexts>): Promise<void> {
  const changed = propertyUpdateInput(await fetchLatestHome(home), trimmed(changes));
  const { property_update } = await runMutation('mutation/property-update', changed);
  if (!property_update?.property) throw new Error('The answer lacks the saved property.');
  // Takes the name from the answer: if the user has emptied the name, the backend may choose a new one.
  // Leaves out the sponsors: in this answer they have no first and last names.
  const { id, nickname, address } = property_update.property;
  dispatch(['handle-create-update-property', { propertyData: { id, nickname, address }, isUpdate: true }]);
  // If the outline (all homes with their groups and items) is being loaded, its answer may contain the old
  // name: load the outline again.
  if (answerIn(getState(), 'change-parent-screen-query')?.loading) reloadOutline();
}

type WithId = Pick<ListedProperty, 'id'>;

/** The save queue of a home: its saves run one after the other, whichever screen sends them. */
export const saveQueueOfHome = ({ id }: WithId) => `property-${id}`;
export const useHomeSave = (home: WithId, failureMessage: string) =>
  useSave(failureMessage, saveQueueOfHome(home));
