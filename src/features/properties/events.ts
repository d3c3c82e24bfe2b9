/** The user's homes: the list, and how it follows what was created, changed, handed over and deleted. */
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
    /** An answer tells these homes: every copy gets the names that somebody else has changed. */
    'homes-told': [homes: readonly Pick<ListedProperty, 'id' | 'nickname' | 'address'>[]];
    'get-properties': [];
    'get-properties-success': [];
    /** After a save: `isUpdate` for a change, otherwise the home is new. */
    'handle-create-update-property': [{ propertyData: HomeFields; isUpdate?: boolean }];
    'handle-property-transfer': [
      { propertyId: Id; propertyTransferRequestData?: ListedProperty['propertyTransferRequest'] },
    ];
    /** The user has the home no more: it is deleted, or they gave up their access. */
    'handle-delete-property': [{ deletedPropertyData: { id: AnyId } }];
  }
  interface Subs {
    /** In display order, those that match a search text. */
    properties: (search?: string) => ListedProperty[];
    /** As the backend lists them. */
    'all-properties': () => ListedProperty[];
    'selected-property': () => Property | null | undefined;
    /** The home that the user looks at: the selected one, or the one just chosen while it is on its way. */
    'shown-property': () => NamedProperty | null | undefined;
    /** The professional who looks after the home that is shown. */
    sponsor: () => Sponsor | undefined;
  }
}

/** The homes that the cached list holds; undefined while there is no list. */
const rightsIn = (state: State) => answerIn(state, 'properties')?.data?.me?.propertyRights;

export const propertyListEvents = {
  'get-initial-data': () => {
    log.info('get-initial-data');
    return {
      dispatch: request('query/initial-data', {
        key: 'initial-data',
        // Nothing shows without them, and no failure ends the session: there is no last try.
        retry: true,
        untilAnswered: true,
        success: () => dispatch(['get-initial-data-success']),
      }),
    };
  },
  // Flows wait for these two.
  'get-initial-data-success': ({ db }) => {
    const user = db.store.auth?.user;
    // A later load changes nothing of that: `account-found` does, once the home shows.
    if (!user || user.anonymous !== undefined) return;
    user.anonymous = meIn(db)?.anonymous;
    // The next launch needs it, should the backend refuse the session before it tells anything.
    return { 'store-to-async-storage': { auth: { user: { ...user } } } };
  },
  'get-properties-success': ({ state }) => {
    const outlined = state.outline?.properties;
    // Somebody has shared a home, or made one on another phone.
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
      // A home whose creation was not answered may be listed already.
      const isListed = listedProperties(state).some(home => home.id === propertyData.id);
      if (!isListed) rightsIn(db)?.unshift({ property: propertyData as ListedProperty });
      return {
        'dispatch-n': [
          ['select-property', propertyData, true],
          // The answer to a creation has neither the user's role nor the members.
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
      // Without a home the initial data lead to the creation of a first one.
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
