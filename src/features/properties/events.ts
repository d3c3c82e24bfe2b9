/**
 * The list of the user's homes, and the events that update it when a home is created, changed, transferred or
 * deleted.
 */
import type { ListedProperty, Property, Sponsor } from '@/backend';
import type { AnyId, Id } from '@/lib/ids';
import { logger } from '@/lib/log';
import { meIn } from '@/state/household';
import { request } from '@/state/requests';
import { answerIn } from '@/state/shared';
import { type AnyEvent, derive, dispatch, type State, type StorePart } from '@/store';
import { changeHome, type HomeFields, homeRenameEvents, removeHome } from './lists';
import { clearLoadedGroups, listedProperties, type NamedProperty, shownProperty } from './selection';
import { sortAndFilterProperties } from './sorting';

const log = logger('abodely-mobile.redesign.events.handlers.initial-data');

declare module '@/store' {
  interface Events {
    'get-initial-data': [];
    'get-initial-data-success': [];
    /**
     * An answer contained these homes. If another member has changed a name or address, all loaded copies are
     * updated.
     */
    'homes-told': [homes: readonly Pick<ListedProperty, 'id' | 'nickname' | 'address'>[]];
    'get-properties': [];
    'get-properties-success': [];
    /** A home was saved: with `isUpdate` an existing home, otherwise a new one. */
    'handle-create-update-property': [{ propertyData: HomeFields; isUpdate?: boolean }];
    'handle-property-transfer': [
      { propertyId: Id; propertyTransferRequestData?: ListedProperty['propertyTransferRequest'] },
    ];
    /** The user no longer has the home: it was deleted, or their access to it ended. */
    'handle-delete-property': [{ deletedPropertyData: { id: AnyId } }];
  }
  interface Subs {
    /** The homes that match the search text, or all homes, in display order. */
    properties: (search?: string) => ListedProperty[];
    /** All homes, in the backend's order. */
    'all-properties': () => ListedProperty[];
    'selected-property': () => Property | null | undefined;
    /**
     * The home that the screens show: usually the selected home. If the user has just chosen another home,
     * that home is shown at once, even while it is still loading.
     */
    'shown-property': () => NamedProperty | null | undefined;
    /** The professional who looks after the home that is shown. */
    sponsor: () => Sponsor | undefined;
  }
}

/**
 * The entries of the loaded list of homes, each with its home as `property`. Undefined until the list is
 * loaded.
 */
const rightsIn = (state: State) => answerIn(state, 'properties')?.data?.me?.propertyRights;

export const propertyListEvents = {
  'get-initial-data': () => {
    log.info('get-initial-data');
    return {
      dispatch: request('query/initial-data', {
        key: 'initial-data',
        // Without these data the app can show nothing, so the retries have no limit.
        retry: true,
        untilAnswered: true,
        success: () => dispatch(['get-initial-data-success']),
      }),
    };
  },
  // Flows such as the launch wait for this event.
  'get-initial-data-success': ({ db }) => {
    const user = db.store.auth?.user;
    // `anonymous` means that the user has no account. A change of this value closes all open screens. So it
    // is set here only if it was unknown. `account-found` changes it later, while the home screen is in
    // front.
    if (!user || user.anonymous !== undefined) return;
    user.anonymous = meIn(db)?.anonymous;
    // Stores `anonymous` on the phone. At the next launch the app then knows whether the user has an account,
    // even if the backend sends no data.
    return { 'store-to-async-storage': { auth: { user: { ...user } } } };
  },
  'get-properties-success': ({ state }) => {
    const outlined = state.outline?.properties;
    // True if the outline (all homes with their groups and items) lacks a home that was shared with the user
    // or created on another phone. The outline is then loaded again.
    const hasNew = listedProperties(state).some(home => !outlined?.some(({ id }) => id === home.id));
    return {
      'dispatch-n': [
        ...homeRenameEvents(state, listedProperties(state)),
        outlined && hasNew && ['fetch-change-parent-screen-data'],
      ],
    };
  },

  'homes-told': ({ state }, homes) => ({ 'dispatch-n': homeRenameEvents(state, homes) }),
  'get-properties': () => ({
    dispatch: request('query/properties', {
      key: 'properties',
      retry: true,
      maxRetries: 5,
      untilAnswered: true,
      success: () => dispatch(['get-properties-success']),
    }),
  }),

  'handle-create-update-property': ({ db, state }, { propertyData, isUpdate }) => {
    if (!isUpdate) {
      // An earlier attempt may have created this home, although its answer was lost. The home may then be in
      // the list already.
      const isListed = listedProperties(state).some(home => home.id === propertyData.id);
      if (!isListed) rightsIn(db)?.unshift({ property: propertyData as ListedProperty });
      return {
        'dispatch-n': [
          ['select-property', propertyData, true],
          // The answer to the mutation lacks the user's role and the members of the home. So load the list of
          // homes, which contains both.
          ['get-properties'],
          ['fetch-change-parent-screen-data'],
        ],
      };
    }
    changeHome(db, propertyData);
    const selected = state.store.selectedProperty;
    if (selected?.id !== propertyData.id) return;
    return { 'store-to-async-storage': { selectedProperty: { ...selected, ...propertyData } as Property } };
  },
  'handle-property-transfer': (_, { propertyId, propertyTransferRequestData = null }) => ({
    dispatch: [
      'handle-create-update-property',
      {
        propertyData: { id: propertyId, propertyTransferRequest: propertyTransferRequestData },
        isUpdate: true,
      },
    ],
  }),
  'handle-delete-property': ({ db, state }, { deletedPropertyData: { id } }) => {
    removeHome(db, id);
    const loads: AnyEvent[] = [['fetch-notifications']];
    if (shownProperty(state)?.id === id) {
      clearLoadedGroups(db);
      const next = sortAndFilterProperties(listedProperties(state)).find(home => home.id !== id);
      // If no home is left, the reloaded initial data lead to the welcome screen, where the user can create
      // one.
      loads.push(next ? ['select-property', next, true] : ['get-initial-data']);
    }
    const wasSelected = state.store.selectedProperty?.id === id;
    return {
      'dispatch-n': loads,
      ...(wasSelected && { 'store-to-async-storage': { selectedProperty: null } }),
    };
  },
} satisfies StorePart['events'];

export const propertyListSubs = {
  properties: derive(
    (_search?: string) => [['all-properties']],
    ([properties], search) => sortAndFilterProperties(properties, search),
  ),
  'all-properties': listedProperties,
  'selected-property': state => state.store.selectedProperty,
  'shown-property': shownProperty,
  sponsor: state => shownProperty(state)?.sponsors?.[0],
} satisfies StorePart['subs'];
