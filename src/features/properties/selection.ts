/** Selects the home that the app shows, and loads its data. */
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

/** The fields that are needed to name a home. */
export type NamedProperty = Pick<Property, 'id' | 'uuid' | 'nickname' | 'address'>;

/** The fields of a newly chosen home that can be shown while the rest is loading. */
type ComingProperty = NamedProperty & Pick<Property, 'sponsors'>;

/** A home of which only an id is known. */
interface PropertyRef {
  id?: Id | null;
  uuid?: Uuid | null;
}

declare module '@/state' {
  interface StoredState {
    selectedProperty: Property | null;
    /** The user who selected the home. For any other user the selection is dropped. */
    selectedPropertyUserId: Id | null;
  }
  interface SessionState {
    /** The home that the user has just chosen, until it is loaded from the backend. */
    comingProperty?: ComingProperty | null;
    /**
     * The selected home that the user has just lost. Kept for a message such as "Cabin is no longer one of
     * your homes. Villa is shown now." The message waits until it is clear which home is shown next.
     */
    lostProperty?: NamedProperty;
  }
}
declare module '@/store' {
  interface Events {
    /**
     * Selects a home once the initial data are loaded. Tries these in turn: the home that the same user last
     * selected on this phone, the user's default home, the first home of the list.
     */
    'selected-property-check': [];
    'select-first-property': [];
    /**
     * Selects a home whose data were just fetched. With `force`, or if only an id is given, fetches the home
     * first.
     */
    'select-property': [property: Property | PropertyRef | null, force?: boolean];
    'fetch-property-data-and-select': [property: PropertyRef | null];
    /** The home could not be selected, as the backend has no such home for this user. */
    'property-not-selected': [property: PropertyRef, message: string];
    /** After a launch or sign-in, the home that was stored on the phone is shown. Loads its contents. */
    'property-selected': [];
    /** Reloads the selected home, and then everything in it. */
    'refetch-selected-property-data': [];
    /** Reloads only the selected home itself, such as its name and address, but not its groups. */
    'refresh-selected-property': [];
    /** Tries again to load a home that could not be loaded. */
    'retry-property': [];
    /** The user has lost the selected home: it was deleted, transferred, or is no longer shared with them. */
    'selected-property-lost': [];
    /**
     * The user no longer has these homes: they were deleted, or are no longer shared with the user. Removes
     * them, and shows a message. Homes that are not in the state any more are skipped: the user was informed
     * about them before.
     */
    'homes-lost': [readonly Id[]];
    'set-selected-property-user-id': [];
    'get-property-content': [];
    'property-fetch-asset-summary-status': [];
    'handle-home-screen-pull-to-refresh': [];
    /** Loads all that the home screen and the lists of homes show, as any of it may have changed. */
    'reload-household': [];
  }
  interface Subs {
    /**
     * Whether to offer a retry: the home's groups are not loaded. Either no request for them is running, or
     * the request has already taken very long.
     */
    'property-not-loaded?': () => boolean;
  }
}

/** Loads everything that the home screen shows. Dispatched whenever a home is selected. */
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

/**
 * A flow that dispatches `load`, waits for the event `loaded`, and then dispatches `next`. It ends early if
 * the user signs out.
 */
const afterLoad = (id: string, load: AnyEvent, loaded: keyof Events, next: AnyEvent): Flow => ({
  id,
  firstEvent: load,
  rules: [
    { when: 'seen?', events: [loaded], dispatch: [next], halt: true },
    { when: 'seen?', events: ['logout'], dispatch: [], halt: true },
  ],
});

/** Loads the initial data, to see whether the user has any home left. Then selects a home. */
const otherPropertyFlow = afterLoad('other-property-flow', ['get-initial-data'], 'get-initial-data-success', [
  'selected-property-check',
]);
const firstPropertyFlow = afterLoad('first-property-flow', ['get-properties'], 'get-properties-success', [
  'select-first-property',
]);

/** The user's homes, in the backend's order. Empty until they are loaded. */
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

/**
 * Forgets the loaded groups. Otherwise a newly selected home would show the previous home's groups until its
 * own are loaded.
 */
export function clearLoadedGroups(db: State): void {
  delete db.data.queries['asset-groups'];
}

const isNamed = (property: Property | PropertyRef): property is ComingProperty => 'nickname' in property;

export const selectionEvents = {
  'selected-property-check': ({ db, state }) => {
    const { selectedPropertyUserId, auth } = state.store;
    const me = meIn(state);
    const hasNone = me?.propertyCount === 0;
    // Another user may have selected the home that is stored on this phone. This user must not see that home,
    // not even for a moment.
    if (hasNone || selectedPropertyUserId !== auth?.user?.id) db.store.selectedProperty = null;
    if (hasNone && state.session.lostProperty) {
      delete db.session.lostProperty;
      return { dispatch: ['modal', lostHomeMessage(state.session.lostProperty, undefined)] };
    }
    if (hasNone) return;
    // The user has already chosen a home, which is still loading. The list of homes is loaded, too: if that
    // home cannot be opened, the user can choose another one.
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
    // Usually, the home was just fetched with all its fields. But after an item was moved to another home,
    // only that home's name, address and groups are known. The event `refetch-selected-property-data` then
    // follows at once, and loads the other fields.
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
        // The home that the user chose cannot be opened, so the previous home stays selected. Its groups were
        // cleared when the user chose the other home, and must be loaded again.
        ['get-asset-groups'],
      ],
    };
  },
  'property-selected': () => ({ 'dispatch-n': [...selectedPropertyLoads, ['refresh-selected-property']] }),
  'refetch-selected-property-data': ({ state }) =>
    // If the user has just chosen another home, this reload would undo that choice.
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
      // The app may have just reported that a group or item was deleted. Take that message back: another one
      // will say that the user has lost the whole home.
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
    // The user has no home yet, and may be filling in the form for the first one. In the meantime, somebody
    // may have shared a home with them. Loading that home now would close the form.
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
