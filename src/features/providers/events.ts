/**
 * Each home has its own list of service providers. The list is reloaded after every save, as the answer to a
 * save lacks some fields.
 */
import type { ServiceProvider } from '@/backend';
import type { Id, Uuid } from '@/lib/ids';
import { deletedMessageEvents } from '@/state/deletions';
import { idOfHomeIn } from '@/state/places';
import { request } from '@/state/requests';
import { invalidateSearch } from '@/state/searchResults';
import { answerIn, answersIn } from '@/state/shared';
import { dispatch, type State, type StorePart } from '@/store';
import { changeProvider, type KnownProvider, knownProviderIn, providersIn, removeProvider } from './lists';
import { serviceProviderName } from './names';

declare module '@/store' {
  interface Events {
    /**
     * Loads the providers of the home with the uuid `id`, or of the selected home. `opened` is the provider
     * that a screen shows. If that provider was deleted, a message says so.
     */
    'get-service-providers': [{ id?: Uuid; opened?: Id }?];
    /**
     * A screen shows this provider, and has reloaded the home's list. If the list lacks the provider, another
     * member has deleted it, and a message says so.
     */
    'opened-provider-sought': [{ home: Uuid; provider: KnownProvider }];
    /** Reloads the home's list, which then includes the new provider. */
    'service-provider-created': [{ home: Uuid; id: Id }];
    'handle-service-provider-edit-success': [{ home: Uuid; data: Partial<ServiceProvider> & { id: Id } }];
    'service-provider-deleted': [{ home: Uuid; id: Id }];
    /**
     * A professional's contact card has changed, or another professional now looks after the user's homes.
     * Reloads the selected home and its providers, as both contain the contact card.
     */
    'refresh-professionals': [];
  }
  interface Subs {
    /** Undefined until the home's providers are loaded. To load them as well, use `useProviders`. */
    'service-providers': (home: Uuid | undefined) => ServiceProvider[] | undefined;
    'known-provider': (home: Uuid | undefined, id: Id) => KnownProvider | undefined;
  }
}

function load({ state }: { state: State }, home: Uuid, opened?: Id) {
  const selectedPropertyId = idOfHomeIn(state, home);
  const provider = opened && knownProviderIn(state, home, opened);
  return (
    selectedPropertyId && {
      dispatch: request('query/service-providers', {
        key: ['service-providers', home],
        variables: { selectedPropertyId },
        untilAnswered: true,
        success: () => provider && dispatch(['opened-provider-sought', { home, provider }]),
        error: ({ isNotFound }) => provider && isNotFound && dispatch(['homes-lost', [selectedPropertyId]]),
      }),
    }
  );
}

export const providerEvents = {
  'get-service-providers': (context, { id = context.state.store.selectedProperty?.uuid, opened } = {}) =>
    id && load(context, id, opened),
  'opened-provider-sought': ({ db, state }, { home, provider }) => {
    const isListed = providersIn(state, home)?.some(({ id }) => id === provider.id);
    if (isListed || answerIn(state, ['service-providers', home])?.error) return;
    removeProvider(db, home, provider.id);
    return { 'dispatch-n': deletedMessageEvents(state, serviceProviderName(provider)) };
  },
  'service-provider-created': (context, { home }) => {
    invalidateSearch(context.db);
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
    // The lists of the other homes are reloaded when a screen shows them.
    for (const slot of answersIn(db, 'service-providers')) if (slot) slot.isInvalidated = true;
    return { 'dispatch-n': [['refresh-selected-property'], ['get-service-providers']] };
  },
} satisfies StorePart['events'];

export const providerSubs = {
  'service-providers': providersIn,
  'known-provider': knownProviderIn,
} satisfies StorePart['subs'];
