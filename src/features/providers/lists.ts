/**
 * The state can hold several copies of a provider: in the list of its home, and in the search results. These
 * functions read, change or remove all of them. `db` is an event handler's draft of the state.
 */
import type { ServiceProvider } from '@/backend';
import type { Id, Uuid } from '@/lib/ids';
import { searchResultHomesIn } from '@/state/searchResults';
import { answerIn } from '@/state/shared';
import type { State } from '@/store';
import type { serviceProviderName } from './names';

const listIn = (state: State, home: Uuid) => answerIn(state, ['service-providers', home])?.data?.property;

/** Undefined until the home's list is loaded. */
export const providersIn = (state: State, home: Uuid | undefined): ServiceProvider[] | undefined =>
  (home && listIn(state, home)?.serviceProviders) ?? undefined;

export type KnownProvider = { id: Id } & Parameters<typeof serviceProviderName>[0];

const holdersOf = (db: State, home: Uuid): { serviceProviders?: KnownProvider[] | null }[] =>
  [listIn(db, home), ...searchResultHomesIn(db).filter(({ id }) => id === home)].flatMap(
    holder => holder ?? [],
  );

/** What is known of a provider from the home's list or from the search results. */
export const knownProviderIn = (state: State, home: Uuid | undefined, id: Id): KnownProvider | undefined =>
  (home ? holdersOf(state, home) : [])
    .flatMap(({ serviceProviders }) => serviceProviders ?? [])
    .find(provider => provider.id === id);

/** Fields that `fields` does not contain stay as they are. */
export function changeProvider(db: State, home: Uuid, fields: Partial<ServiceProvider> & { id: Id }): void {
  for (const { serviceProviders } of holdersOf(db, home))
    Object.assign(serviceProviders?.find(({ id }) => id === fields.id) ?? {}, fields);
}

export function removeProvider(db: State, home: Uuid, id: Id): void {
  for (const { serviceProviders } of holdersOf(db, home)) {
    const index = serviceProviders?.findIndex(provider => provider.id === id) ?? -1;
    if (index >= 0) serviceProviders?.splice(index, 1);
  }
}
