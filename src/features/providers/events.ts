/** Each home has its own list of providers. What a save answers lacks fields, so the list is loaded again after it. */
import type { ServiceProvider } from '@/backend';
import type { Id, Uuid } from '@/lib/ids';
import { answersIn } from '@/state/generic';
import { homeIdIn } from '@/state/places';
import { request } from '@/state/requests';
import { searchAnew } from '@/state/searched';
import type { State, StorePart } from '@/store';
import { changeProvider, providersIn, removeProvider } from './lists';

declare module '@/store' {
  interface Events {
    /** Of the home with this uuid; left out: of the selected one. */
    'get-service-providers': [{ id?: Uuid }?];
    /** It appears with the list that is loaded now: only that tells its uuid. */
    'service-provider-created': [{ home: Uuid; id: Id }];
    'handle-service-provider-edit-success': [{ home: Uuid; data: Partial<ServiceProvider> & { id: Id } }];
    'service-provider-deleted': [{ home: Uuid; id: Id }];
    /** A professional's card has changed, or another one looks after the homes: these and their lists show it. */
    'refresh-professionals': [];
  }
  interface Subs {
    /** As far as they are loaded: `useProviders` also loads them. */
    'service-providers': (home: Uuid | undefined) => ServiceProvider[] | undefined;
  }
}

function load({ state }: { state: State }, home: Uuid) {
  const selectedPropertyId = homeIdIn(state, home);
  return (
    selectedPropertyId && {
      dispatch: request('query/service-providers', {
        key: ['service-providers', home],
        variables: { selectedPropertyId },
        untilAnswered: true,
      }),
    }
  );
}

export const providerEvents = {
  'get-service-providers': (context, { id = context.state.store.selectedProperty?.uuid } = {}) =>
    id && load(context, id),
  'service-provider-created': (context, { home }) => {
    searchAnew(context.db);
    return load(context, home);
  },
  'handle-service-provider-edit-success': (context, { home, data }) => {
    changeProvider(context.db, home, data);
    return load(context, home);
  },
  'service-provider-deleted': (context, { home, id }) => {
    removeProvider(context.db, home, id);
    return load(context, home);
  },
  'refresh-professionals': ({ db }) => {
    // The other homes' lists are asked for when they show.
    for (const slot of answersIn(db, 'service-providers')) if (slot) slot.isInDoubt = true;
    return { 'dispatch-n': [['refresh-selected-property'], ['get-service-providers']] };
  },
} satisfies StorePart['events'];

export const providerSubs = { 'service-providers': providersIn } satisfies StorePart['subs'];
