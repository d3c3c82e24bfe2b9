/** Each home has its own list of providers. What a save answers lacks fields, so the list is loaded again after it. */
import type { ServiceProvider } from '@/backend';
import type { Id, Uuid } from '@/lib/ids';
import { request } from '@/state/requests';
import type { StorePart } from '@/store';
import { changeProvider, providersIn, removeProvider } from './lists';

declare module '@/store' {
  interface Events {
    /** Of the home with this uuid; left out: of the selected one. */
    'get-service-providers': [{ id?: Uuid }?];
    /** It appears with the list that is loaded now: only that tells its uuid. */
    'service-provider-created': [{ home: Uuid; id: Id }];
    'handle-service-provider-edit-success': [{ home: Uuid; data: Partial<ServiceProvider> & { id: Id } }];
    'service-provider-deleted': [{ home: Uuid; id: Id }];
  }
  interface Subs {
    /** As far as they are loaded: `useProviders` also loads them. */
    'service-providers': (home: Uuid | undefined) => ServiceProvider[] | undefined;
  }
}

const load = (home: Uuid) =>
  request('query/service-providers', {
    key: ['service-providers', home],
    variables: { selectedPropertyId: home },
    untilAnswered: true,
  });

export const providerEvents = {
  'get-service-providers': ({ state }, { id = state.store.selectedProperty?.uuid } = {}) =>
    id ? { dispatch: load(id) } : undefined,
  'service-provider-created': (_, { home }) => ({ dispatch: load(home) }),
  'handle-service-provider-edit-success': ({ db }, { home, data }) => {
    changeProvider(db, home, data);
    return { dispatch: load(home) };
  },
  'service-provider-deleted': ({ db }, { home, id }) => {
    removeProvider(db, home, id);
    return { dispatch: load(home) };
  },
} satisfies StorePart['events'];

export const providerSubs = { 'service-providers': providersIn } satisfies StorePart['subs'];
