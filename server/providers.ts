/*
 * Combines two sources into a home's list of service providers: the rows stored for the home, and
 * a card built on each read from the account of the home's sponsor. Adding, updating and deleting
 * work on stored rows only, and first check the right to change the home.
 */
import { notFound, Refusal } from './refusal';
import { findAuthorized } from './rights';
import { type Account, db, type Home, type Provider } from './store';

/**
 * Drives the ProviderFields type, the sponsor's card and the saved values, so a name added here
 * reaches all three.
 */
const textFields = [
  'firstName',
  'lastName',
  'companyName',
  'professionName',
  'mobilePhone',
  'homePhone',
  'officePhone',
  'otherPhone',
  'iphonePhone',
  'email',
  'website',
  'note',
] as const;

export type ProviderFields = { [Field in (typeof textFields)[number]]?: string | null };

export const isPro = (account: Account) => account.proReferralLinkPath !== null;

/**
 * The list of a home's service providers includes the professional who looks after the home. This function
 * creates the professional's entry in that list. The entry has the same id as the professional's account.
 */
const cardOf = (pro: Account): Provider & { readOnly: true } => ({
  ...(Object.fromEntries(textFields.map(field => [field, pro[field as keyof Account] ?? null])) as Record<
    (typeof textFields)[number],
    string | null
  >),
  __typename: 'ServiceProvider',
  id: pro.id,
  uuid: pro.uuid,
  createdAt: pro.createdAt,
  updatedAt: pro.updatedAt,
  home: '',
  readOnly: true,
});

export function providersOf(home: Home): Provider[] {
  const sponsor = db.accounts.get(home.sponsor);
  return [...(sponsor ? [cardOf(sponsor)] : []), ...db.providers.where('home', home.uuid)];
}

/**
 * Searches the combined list, not the table, so that the sponsor's card is found too and a
 * provider of another home gives null.
 */
export const providerOf = (home: Home | undefined, uuid: string | null | undefined) =>
  (home && uuid && providersOf(home).find(provider => provider.uuid === uuid)) || null;

const filled = (fields: ProviderFields) => {
  const values = Object.fromEntries(textFields.map(field => [field, fields[field]?.trim() || null]));
  // A note alone is refused, but a phone number alone is enough. Blank text has already become
  // null above.
  if (!textFields.some(field => field !== 'note' && values[field]))
    throw new Refusal(400, 'Please enter a name.');
  return values as Record<(typeof textFields)[number], string | null>;
};

export function addProvider(account: Account, homeId: string, fields: ProviderFields): Home {
  const home = findAuthorized(account, db.homes, homeId, 'change');
  db.providers.add({ ...filled(fields), home: home.uuid });
  return home;
}

export function updateProvider(account: Account, id: string, fields: ProviderFields): Home {
  const provider = findAuthorized(account, db.providers, id, 'change');
  // Stored values come first in the merge: a field left out keeps its value, while null or blank
  // text clears it.
  db.providers.change(provider, filled({ ...provider, ...fields }));
  return db.homes.get(provider.home) as Home;
}

export function deleteProvider(account: Account, id: string): Home {
  const provider = findAuthorized(account, db.providers, id, 'change');
  const home = db.homes.get(provider.home);
  // Checked before the removal, so a missing home leaves the provider in place.
  if (!home) throw notFound();
  db.providers.remove(provider);
  return home;
}
