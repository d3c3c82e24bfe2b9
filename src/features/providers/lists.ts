/** A provider stands in the list of its home, and among what the search has loaded. Handlers pass their draft. */
import type { ServiceProvider } from '@/backend';
import type { Id, Uuid } from '@/lib/ids';
import { answerIn } from '@/state/generic';
import { searchedHomesIn } from '@/state/searched';
import type { State } from '@/store';

const listIn = (state: State, home: Uuid) => answerIn(state, ['service-providers', home])?.data?.property;

/** Undefined until the home's list is loaded. */
export const providersIn = (state: State, home: Uuid | undefined): ServiceProvider[] | undefined =>
  (home && listIn(state, home)?.serviceProviders) ?? undefined;

const holdersOf = (db: State, home: Uuid): { serviceProviders?: { id: Id }[] | null }[] =>
  [listIn(db, home), ...searchedHomesIn(db)].flatMap(holder => holder ?? []);

/** The fields that are not given stay. */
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
