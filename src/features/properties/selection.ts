/** Which home is selected, and what is loaded when it changes. */
import type { Property } from '@/backend';
import type { AnyId, Id, Uuid } from '@/lib/ids';
import { logger } from '@/lib/log';
import { meIn } from '@/state/household';
import { request } from '@/state/requests';
import { type AnyEvent, dispatch, type Flow, type State, type StorePart } from '@/store';

const log = logger('abodely-mobile.redesign.events');

/** Enough of a home to tell it from others. */
export type NamedProperty = Pick<Property, 'id' | 'uuid' | 'nickname' | 'address'>;

/** A home of which no more is known than who it is. */
export interface PropertyRef {
  id?: AnyId | null;
  uuid?: Uuid | null;
}

declare module '@/state' {
  interface StoredState {
    selectedProperty: Property | null;
    /** For whom it was selected: another user gets another home. */
    selectedPropertyUserId: Id | null;
  }
  interface SessionState {
    /** The user chose this home, and it is still on its way from the backend. */
    comingProperty?: NamedProperty | null;
    propertyCreatedError?: boolean;
  }
  interface Flags {
    /** The first home is there and filled: the onboarding ends. */
    propertyCreatedOnboarding: boolean;
  }
}
declare module '@/store' {
  interface Events {
    'selected-property-check': [];
    /** Forced, or without a whole home: fetches it afresh, then selects it. */
    'select-property': [property: Property | PropertyRef | null, force?: boolean];
    'fetch-property-data-and-select': [property: PropertyRef | null];
    /** The backend did not hand out the home that the user chose. The message is for when nothing else tells. */
    'property-not-selected': [message?: string];
    'property-selected': [];
    'refetch-selected-property-data': [];
    /** The backend does not show it to this user any more: deleted, handed over, or no longer shared. */
    'selected-property-lost': [];
    'set-selected-property-user-id': [];
    'get-property-content': [];
    'get-service-providers': [{ id?: AnyId }?];
    'property-fetch-asset-summary-status': [];
    'handle-home-screen-pull-to-refresh': [];
    'handle-home-screen-content-update': [];
    'property-created': [property: PropertyRef];
    'property-created-onboarding': [property: PropertyRef];
    'property-created-error': [];
  }
}

/** What fills the home screen, whenever a home becomes the selected one. */
export const selectedPropertyLoads: readonly AnyEvent[] = [
  ['set-selected-property-user-id'],
  ['get-asset-groups'],
  ['get-promos'],
  ['get-tasks'],
  ['get-property-content'],
  ['get-service-providers'],
  ['property-fetch-asset-summary-status'],
];

const propertyCreatedFlow = (property: PropertyRef, isOnboarding = false): Flow => ({
  id: 'property-created-flow',
  firstEvent: ['select-property', property, true],
  rules: [
    {
      when: 'seen-all-of?',
      events: ['property-selected'],
      dispatch: [...selectedPropertyLoads, ['increment-initial-data-query-property-count']],
    },
    {
      when: 'seen-all-of?',
      events: ['get-asset-groups-success'],
      dispatch: isOnboarding ? [['toggle', 'propertyCreatedOnboarding', true]] : [],
      halt: true,
    },
    {
      when: 'seen-any-of?',
      events: ['get-properties-error', 'get-asset-groups-error'],
      dispatch: [['property-created-error']],
      halt: true,
    },
  ],
});

/** The backend knows which home is left. */
const otherPropertyFlow: Flow = {
  id: 'other-property-flow',
  firstEvent: ['get-initial-data'],
  rules: [
    {
      when: 'seen?',
      events: ['get-initial-data-success'],
      dispatch: [['selected-property-check']],
      halt: true,
    },
  ],
};

/** Which home a launch begins with: that of the opened link, the stored one of the same user, the default. */
function startChoice(state: State): AnyEvent {
  const linked = state.session.urlRoute?.params.propertyId;
  if (linked) return ['select-property', { id: linked as Id }, true];
  if (state.store.selectedProperty) return ['property-selected'];
  return ['select-property', { uuid: meIn(state)?.property?.uuid }, true];
}

/** No home shows the groups of the one before while its own are on their way. */
export function forgetGroups(db: State): void {
  delete db.data.queries['asset-groups'];
}

const isWhole = (property: Property | PropertyRef): property is Property => 'nickname' in property;
const selectFetched = (property: Property | null | undefined) =>
  dispatch(
    property
      ? ['select-property', property]
      : ['property-not-selected', 'This property could not be opened.'],
  );

export const selectionEvents = {
  'selected-property-check': ({ db }) => {
    const { selectedPropertyUserId, auth } = db.store;
    const hasNone = meIn(db)?.propertyCount === 0;
    // Nobody sees the home of who was signed in before, not even while the own one loads.
    if (hasNone || selectedPropertyUserId !== auth?.user?.id) db.store.selectedProperty = null;
    return { dispatch: startChoice(db) };
  },
  'select-property': ({ db, state }, property, force) => {
    if (property && isWhole(property) && property.id !== state.store.selectedProperty?.id) forgetGroups(db);
    if (force || !property || !isWhole(property)) {
      if (property && isWhole(property)) db.session.comingProperty = property;
      return { dispatch: ['fetch-property-data-and-select', property] };
    }
    db.session.comingProperty = null;
    db.store.selectedProperty = property;
    return {
      'dispatch-n': selectedPropertyLoads,
      'store-to-async-storage': { selectedProperty: property },
    };
  },
  'fetch-property-data-and-select': (_, property) => {
    const options = {
      key: 'selected-property-data',
      fetchPolicy: 'no-cache',
      retry: true,
      maxRetries: 5,
      untilAnswered: true,
      error: () => dispatch(['property-not-selected']),
    } as const;
    if (property?.id) {
      const variables = { id: property.id };
      return {
        dispatch: request('query/property', {
          ...options,
          variables,
          success: answer => selectFetched(answer.property),
        }),
      };
    }
    if (property?.uuid) {
      const variables = { uuid: property.uuid };
      return {
        dispatch: request('query/property-by-uuid', {
          ...options,
          variables,
          success: answer => selectFetched(answer.me?.property),
        }),
      };
    }
  },
  'property-not-selected': ({ db, state }, message) => {
    if (!state.session.comingProperty) return;
    db.session.comingProperty = null;
    return {
      'dispatch-n': [
        ...(message ? [['modal', message] satisfies AnyEvent] : []),
        ['get-properties'],
        // The choice dropped those of the home that stays selected.
        ['get-asset-groups'],
      ],
    };
  },
  'property-selected': () => log.info('property-selected'),
  'refetch-selected-property-data': ({ state }) => ({
    dispatch: ['select-property', state.store.selectedProperty ?? null, true],
  }),
  'selected-property-lost': ({ db }) => {
    db.store.selectedProperty = null;
    return {
      'store-to-async-storage': { selectedProperty: null },
      'async-flow': otherPropertyFlow,
    };
  },
  'set-selected-property-user-id': ({ db, state }) => {
    const selectedPropertyUserId = state.store.auth?.user?.id ?? null;
    db.store.selectedPropertyUserId = selectedPropertyUserId;
    return { 'store-to-async-storage': { selectedPropertyUserId } };
  },
  'get-property-content': ({ state }) => {
    const id = state.store.selectedProperty?.id;
    if (!id) return;
    return {
      dispatch: request('query/property-content', {
        key: 'property-content',
        fetchPolicy: 'network-only',
        variables: { id },
        untilAnswered: true,
      }),
    };
  },
  'get-service-providers': ({ state }, { id = state.store.selectedProperty?.id } = {}) => {
    if (!id) return;
    return {
      dispatch: request('query/service-providers', {
        key: 'service-providers',
        fetchPolicy: 'network-only',
        variables: { selectedPropertyId: id },
        untilAnswered: true,
      }),
    };
  },
  'property-fetch-asset-summary-status': ({ state }) => {
    const id = state.store.selectedProperty?.uuid;
    if (!id) return;
    return {
      dispatch: request('query/property-asset-status-summary', {
        key: 'property-asset-status-summary',
        fetchPolicy: 'no-cache',
        variables: { id },
        untilAnswered: true,
      }),
    };
  },
  'handle-home-screen-pull-to-refresh': () => ({
    'dispatch-n': [
      ['get-asset-groups', { fetchPolicy: 'network-only' }],
      ['get-tasks'],
      ['get-property-content'],
      ['property-fetch-asset-summary-status'],
    ],
  }),
  'handle-home-screen-content-update': () => ({ 'dispatch-n': [['get-tasks'], ['get-property-content']] }),
  'property-created': (_, property) => ({ 'async-flow': propertyCreatedFlow(property) }),
  'property-created-onboarding': (_, property) => ({ 'async-flow': propertyCreatedFlow(property, true) }),
  'property-created-error': ({ db }) => {
    db.session.propertyCreatedError = true;
  },
} satisfies StorePart['events'];
