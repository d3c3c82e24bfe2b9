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

/** What a form shows of a home. */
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

/** The home with the changes, as the backend takes it. The country follows a changed address. */
export function propertyUpdateInput(home: EditedHome, { nickname, ...changed }: Partial<HomeTexts>) {
  const address: Partial<Address> = { ...stripTypenameKeys(home.address), ...changed };
  if (Object.keys(changed).length > 0) address.country = countryOfRegion(address.region);
  return { id: home.id, nickname: nickname ?? home.nickname, address };
}

/** The home as the backend has it now: whoever shows it may hold an older copy. */
export async function fetchLatestHome<Home extends Pick<ListedProperty, 'id'>>(home: Home) {
  const listed = homesOf((await fetchLatestAnswer('properties'))?.me);
  return listed.find(({ id }) => id === home.id) ?? home;
}

/** The home as the backend has it now. Undefined when the user has it no more. */
export async function lookUpHome(id: Id): Promise<ListedProperty | undefined> {
  const { me } = await runQuery('query/properties', {}, { isQuiet: true, rejectPartial: true });
  return homesOf(me).find(home => home.id === id);
}

export async function saveHome(home: EditedHome, changes: Partial<HomeTexts>): Promise<void> {
  const changed = propertyUpdateInput(await fetchLatestHome(home), trimmed(changes));
  const { property_update } = await runMutation('mutation/property-update', changed);
  if (!property_update?.property) throw new Error('The answer lacks the saved property.');
  // Not what was sent: an emptied name may come back. Nor the answer's sponsors, which lack their names.
  const { id, nickname, address } = property_update.property;
  dispatch(['handle-create-update-property', { propertyData: { id, nickname, address }, isUpdate: true }]);
  // An outline that was asked for before would take the name back.
  if (answerIn(getState(), 'change-parent-screen-query')?.loading) reloadOutline();
}

type WithId = Pick<ListedProperty, 'id'>;

/** One request at a time about a home, whichever screen sends it. */
export const saveQueueOfHome = ({ id }: WithId) => `property-${id}`;
export const useHomeSave = (home: WithId, failureMessage: string) =>
  useSave(failureMessage, saveQueueOfHome(home));
