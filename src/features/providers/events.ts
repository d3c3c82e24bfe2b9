/** Each home has its own list of providers. What a save answers lacks fields, so the list is loaded again after it. */
import type { AnswerTo, ServiceProvider } from '@/backend';
import type { Id, Uuid } from '@/lib/ids';
import { request } from '@/state/requests';
import { dispatch, type StorePart } from '@/store';
import { changeProvider, providersIn, removeProvider } from './lists';

declare module '@/store' {
  interface Events {
    /** Of the home with this uuid; left out: of the selected one. */
    'get-service-providers': [{ id?: Uuid }?];
    /** The backend has made it. Only the list that is loaded now will tell its uuid. */
    'service-provider-created': [{ home: Uuid; id: Id }];
    /** Happened: a provider that the user has just made stands in its home's list, whole. */
    'service-provider-added': [{ home: Uuid; provider: ServiceProvider }];
    'handle-service-provider-edit-success': [{ home: Uuid; data: Partial<ServiceProvider> & { id: Id } }];
    'service-provider-deleted': [{ home: Uuid; id: Id }];
  }
  interface Subs {
    /** As far as they are loaded: `useProviders` also loads them. */
    'service-providers': (home: Uuid | undefined) => ServiceProvider[] | undefined;
  }
}

const load = (home: Uuid, success?: (answer: AnswerTo<'query/service-providers'>) => void) =>
  request('query/service-providers', {
    key: ['service-providers', home],
    variables: { selectedPropertyId: home },
    untilAnswered: true,
    success,
  });

export const providerEvents = {
  'get-service-providers': ({ state }, { id = state.store.selectedProperty?.uuid } = {}) =>
    id ? { dispatch: load(id) } : undefined,
  'service-provider-created': (_, { home, id }) => ({
    dispatch: load(home, ({ property }) => {
      const provider = property?.serviceProviders?.find(listed => listed.id === id);
      if (provider) dispatch(['service-provider-added', { home, provider }]);
    }),
  }),
  'service-provider-added': () => {},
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
