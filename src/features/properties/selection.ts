/** Which home is selected, and what is loaded when it changes. */
import type { ListedProperty, Property, RequestFailure } from '@/backend';
import type { Id, Uuid } from '@/lib/ids';
import type { QueryName } from '@/state';
import { homesOf, meIn } from '@/state/household';
import { request } from '@/state/requests';
import { answerIn } from '@/state/shared';
import { type AnyEvent, dispatch, type Events, type Flow, type State, type StorePart } from '@/store';
import { lostHomeMessage } from './explainIfDeleted';
import { homeRenameEvents, removeHome } from './lists';
import { sortAndFilterProperties } from './sorting';

/** Enough of a home to tell it from others. */
export type NamedProperty = Pick<Property, 'id' | 'uuid' | 'nickname' | 'address'>;

/** One that can be shown while the rest is on its way. */
type ComingProperty = NamedProperty & Pick<Property, 'sponsors'>;

/** A home of which no more is known than who it is. */
interface PropertyRef {
  id?: Id | null;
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
    comingProperty?: ComingProperty | null;
    /** The last selected home has gone: the user is told so when another one shows. */
    lostProperty?: NamedProperty;
  }
}
declare module '@/store' {
  interface Events {
    /** Chooses the home to begin with: the stored one of the same user, the default, the first of the list. */
    'selected-property-check': [];
    'select-first-property': [];
    /** Forced, or without a whole home: fetches it afresh, then selects it. */
    'select-property': [property: Property | PropertyRef | null, force?: boolean];
    'fetch-property-data-and-select': [property: PropertyRef | null];
    /** The backend has no such home for this user. */
    'property-not-selected': [property: PropertyRef, message: string];
    /** The stored home stays the selected one. */
    'property-selected': [];
    /** Fetches the selected home afresh, and then all that it holds. */
    'refetch-selected-property-data': [];
    /** Fetches only what the selected home says of itself: name, address, sponsors, tasks. */
    'refresh-selected-property': [];
    /** Another try for a home that could not be loaded. */
    'retry-property': [];
    /** The backend does not show it to this user any more: deleted, handed over, or no longer shared. */
    'selected-property-lost': [];
    /** The same of any homes, after a save was refused. Those that were dropped meanwhile have been told of. */
    'homes-lost': [readonly Id[]];
    'set-selected-property-user-id': [];
    'get-property-content': [];
    'property-fetch-asset-summary-status': [];
    'handle-home-screen-pull-to-refresh': [];
    /** Loads all that the home screen and the lists of homes show, as any of it may have changed. */
    'reload-household': [];
  }
  interface Subs {
    /** There are no groups to show, and none to be expected soon. */
    'property-not-loaded?': () => boolean;
  }
}

/** What fills the home screen, whenever a home becomes the selected one. */
const selectedPropertyLoads: readonly AnyEvent[] = [
  ['set-selected-property-user-id'],
  ['get-asset-groups'],
  ['get-promos'],
  ['get-tasks'],
  ['get-property-content'],
  ['get-service-providers'],
  ['property-fetch-asset-summary-status'],
];

const couldNotOpen = 'This property could not be opened.';
const outlineLoad: AnyEvent = ['fetch-change-parent-screen-data'];

/** Loads something, and goes on when it is there, unless the user has left by then. */
const afterLoad = (id: string, load: AnyEvent, loaded: keyof Events, next: AnyEvent): Flow => ({
  id,
  firstEvent: load,
  rules: [
    { when: 'seen?', events: [loaded], dispatch: [next], halt: true },
    { when: 'seen?', events: ['logout'], dispatch: [], halt: true },
  ],
});

/** The backend knows which home is left. */
const otherPropertyFlow = afterLoad('other-property-flow', ['get-initial-data'], 'get-initial-data-success', [
  'selected-property-check',
]);
const firstPropertyFlow = afterLoad('first-property-flow', ['get-properties'], 'get-properties-success', [
  'select-first-property',
]);

/** As the backend lists them. */
export const listedProperties = (state: State): ListedProperty[] =>
  homesOf(answerIn(state, 'properties')?.data?.me);

export const shownProperty = (state: State) => state.session.comingProperty ?? state.store.selectedProperty;

function isNotLoaded(state: State): boolean {
  const shown = shownProperty(state);
  const loaded = answerIn(state, 'asset-groups')?.data?.property;
  if (loaded?.assetGroups && loaded.id === shown?.id) return false;
  const awaited: QueryName[] = ['selected-property-data'];
  if (!shown) awaited.push('initial-data', 'properties');
  else if (!state.session.comingProperty) awaited.push('asset-groups');
  return awaited.map(key => answerIn(state, key)).every(slot => !slot?.loading || slot.isStalled);
}

/** No home shows the groups of the one before while its own are on their way. */
export function clearLoadedGroups(db: State): void {
  delete db.data.queries['asset-groups'];
}

const isNamed = (property: Property | PropertyRef): property is ComingProperty => 'nickname' in property;

export const selectionEvents = {
  'selected-property-check': ({ db, state }) => {
    const { selectedPropertyUserId, auth } = state.store;
    const me = meIn(state);
    const hasNone = me?.propertyCount === 0;
    // Nobody sees the home of who was signed in before, not even while the own one loads.
    if (hasNone || selectedPropertyUserId !== auth?.user?.id) db.store.selectedProperty = null;
    if (hasNone && state.session.lostProperty) {
      delete db.session.lostProperty;
      return { dispatch: ['modal', lostHomeMessage(state.session.lostProperty, undefined)] };
    }
    if (hasNone) return;
    // The list comes whatever becomes of this home, so that another can be chosen.
    if (state.session.comingProperty) return { dispatch: ['get-properties'] };
    if (db.store.selectedProperty) return { 'dispatch-n': [['property-selected'], ['get-properties']] };
    if (!me?.property) return { 'async-flow': firstPropertyFlow };
    return { 'dispatch-n': [['select-property', { uuid: me.property.uuid }, true], ['get-properties']] };
  },
  'select-first-property': ({ state }) => {
    const [first] = sortAndFilterProperties(listedProperties(state));
    if (first && !shownProperty(state)) return { dispatch: ['select-property', first, true] };
  },
  'select-property': ({ db, state }, property, force) => {
    if (!property || !isNamed(property)) return { dispatch: ['fetch-property-data-and-select', property] };
    const isOtherHome = property.id !== state.store.selectedProperty?.id;
    if (isOtherHome) clearLoadedGroups(db);
    db.session.comingProperty = force && isOtherHome ? property : null;
    if (force) return { dispatch: ['fetch-property-data-and-select', property] };
    // Without force it is what was fetched to be selected.
    const selected = property as Property;
    db.store.selectedProperty = selected;
    const { lostProperty } = state.session;
    delete db.session.lostProperty;
    return {
      'dispatch-n': [
        lostProperty && ['modal', lostHomeMessage(lostProperty, property)],
        ...selectedPropertyLoads,
        isOtherHome && state.outline && outlineLoad,
        ...homeRenameEvents(state, [property]),
      ],
      'store-to-async-storage': { selectedProperty: selected },
    };
  },
  'fetch-property-data-and-select': (_, property) => {
    if (!property) return;
    const selectFetched = (fetched: Property | null | undefined) =>
      dispatch(fetched ? ['select-property', fetched] : ['property-not-selected', property, couldNotOpen]);
    const options = {
      key: 'selected-property-data',
      retry: true,
      maxRetries: 5,
      untilAnswered: true,
      error: (failure: RequestFailure) => {
        if (failure.isNotFound) dispatch(['property-not-selected', property, couldNotOpen]);
      },
    } as const;
    if (property.id) {
      const variables = { id: property.id };
      return {
        dispatch: request('query/property', {
          ...options,
          variables,
          success: answer => selectFetched(answer.property),
        }),
      };
    }
    if (property.uuid) {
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
  'property-not-selected': ({ db, state }, { id }, message) => {
    if (id && id === state.store.selectedProperty?.id) return { dispatch: ['selected-property-lost'] };
    if (!state.session.comingProperty) return;
    db.session.comingProperty = null;
    return {
      'dispatch-n': [
        ['modal', message],
        ['get-properties'],
        // The choice dropped those of the home that stays selected.
        ['get-asset-groups'],
      ],
    };
  },
  'property-selected': () => ({ 'dispatch-n': [...selectedPropertyLoads, ['refresh-selected-property']] }),
  'refetch-selected-property-data': ({ state }) =>
    // It must not take back the choice of another home.
    state.session.comingProperty
      ? undefined
      : { dispatch: ['select-property', state.store.selectedProperty ?? null, true] },
  'refresh-selected-property': ({ state }) => {
    const id = state.store.selectedProperty?.id;
    if (!id) return;
    return {
      dispatch: request('query/property', {
        key: 'property',
        variables: { id },
        untilAnswered: true,
        isQuiet: true,
        success: ({ property }) => {
          if (property)
            dispatch(['handle-create-update-property', { propertyData: property, isUpdate: true }]);
        },
      }),
    };
  },
  'retry-property': ({ state }) => {
    const shown = shownProperty(state);
    return shown ? { dispatch: ['select-property', shown, true] } : { 'async-flow': otherPropertyFlow };
  },
  'selected-property-lost': ({ db, state }) => {
    const lostHome = state.store.selectedProperty;
    if (lostHome) {
      db.session.lostProperty = lostHome;
      removeHome(db, lostHome.id);
    }
    const { lastDeletedMessage } = state.session;
    return {
      // It has gone with its home, which is told when another one shows.
      dispatch: lastDeletedMessage ? ['message-taken-back', lastDeletedMessage] : undefined,
      'store-to-async-storage': { selectedProperty: null },
      'async-flow': otherPropertyFlow,
    };
  },
  'homes-lost': ({ state }, ids) => {
    const selected = state.store.selectedProperty;
    const isSelectedLost = !!selected && ids.includes(selected.id);
    const others = (state.outline?.properties ?? []).filter(
      ({ id }) => id !== selected?.id && ids.includes(id),
    );
    const [other] = others;
    if (!isSelectedLost && !other) return;
    return {
      'dispatch-n': [
        ['toggle-error-modal', null],
        ...others.map(home => ['handle-delete-property', { deletedPropertyData: home }] satisfies AnyEvent),
        isSelectedLost ? ['selected-property-lost'] : ['modal', lostHomeMessage(other, undefined)],
      ],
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
        variables: { id },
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
        variables: { id },
        untilAnswered: true,
      }),
    };
  },
  'reload-household': ({ state }) => {
    // There is none yet. Should a first home turn up, it would close the form in which it is being entered.
    if (meIn(state)?.propertyCount === 0) return;
    return {
      'dispatch-n': [
        ['get-initial-data'],
        ['get-properties'],
        ['fetch-change-parent-screen-data'],
        ['refresh-selected-property'],
        ['get-asset-groups'],
        ['get-property-content'],
        ['get-service-providers'],
        ['items-changed'],
      ],
    };
  },
  'handle-home-screen-pull-to-refresh': ({ state }) => ({
    'dispatch-n': isNotLoaded(state)
      ? [['retry-property']]
      : [
          ['get-asset-groups'],
          ['get-tasks'],
          ['get-property-content'],
          ['property-fetch-asset-summary-status'],
          ['refresh-selected-property'],
        ],
  }),
} satisfies StorePart['events'];

export const selectionSubs = { 'property-not-loaded?': isNotLoaded } satisfies StorePart['subs'];
