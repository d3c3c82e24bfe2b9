/**
 * Keeps two lists of item uuids, newest first: the items that the user added, and those that the user opened.
 * Both lists are stored, so they survive a restart.
 */
import type { GroupedItem } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { invalidateSearch } from '@/state/searchResults';
import type { Drafted, EffectMap, State, StorePart } from '@/store';
import { itemsByUuid, type KnownItem, knownItemIn } from './lists';

type History = 'latestCreatedAssets' | 'latestViewedAssets';

declare module '@/state' {
  interface StoredState {
    latestCreatedAssets: Uuid[];
    latestViewedAssets: Uuid[];
  }
}
declare module '@/store' {
  interface Events {
    'set-latest-created-asset': [Uuid];
    'set-latest-viewed-asset': [Uuid];
    'remove-from-asset-history': [Uuid];
    'clear-asset-history': [];
  }
  interface Subs {
    /** Only items that are in the selected home. */
    'latest-created-assets': () => Uuid[];
    'latest-visited-assets': () => Uuid[];
    /** Finds the item in the groups of the selected home. Undefined for items of other homes. */
    'get-asset-data': (uuid: Uuid) => GroupedItem | undefined;
    'known-asset': (uuid: Uuid) => KnownItem | undefined;
  }
}

/**
 * The limit applies to each list as stored, before items of other homes are filtered out, so a
 * screen may get fewer than 30.
 */
const LIMIT = 30;

/**
 * Changes the lists in the draft and returns the effect that stores the same lists, so handlers
 * must pass the result on. A list missing from `lists` keeps its value in the draft.
 */
function storeHistory(db: State, lists: Partial<Record<History, Uuid[]>>): EffectMap {
  Object.assign(db.store, lists);
  return { 'store-to-async-storage': lists };
}

/**
 * Builds a new array and leaves the state unchanged. A list that was never stored, or was cleared,
 * counts as empty.
 */
const historyWithout = (state: State, history: History, uuid: Uuid) =>
  (state.store[history] ?? []).filter(other => other !== uuid);

function addToHistory({ db, state }: Drafted, history: History, uuid: Uuid): EffectMap {
  // Taking the uuid out first prevents duplicates: adding B to [A, B, C] gives [B, A, C]. With 30
  // other uuids stored, a new one makes 31, and the oldest drops off.
  return storeHistory(db, { [history]: [uuid, ...historyWithout(state, history, uuid)].slice(0, LIMIT) });
}

export const historyEvents = {
  'set-latest-created-asset': (context, uuid) => {
    invalidateSearch(context.db);
    return addToHistory(context, 'latestCreatedAssets', uuid);
  },
  'set-latest-viewed-asset': (context, uuid) => addToHistory(context, 'latestViewedAssets', uuid),
  'remove-from-asset-history': ({ db, state }, uuid) =>
    storeHistory(db, {
      latestCreatedAssets: historyWithout(state, 'latestCreatedAssets', uuid),
      latestViewedAssets: historyWithout(state, 'latestViewedAssets', uuid),
    }),
  'clear-asset-history': ({ db }) => {
    delete db.store.latestCreatedAssets;
    delete db.store.latestViewedAssets;
    // Deleting the fields changes only the draft; the nulls carry the clearing to storage as well.
    return { 'store-to-async-storage': { latestCreatedAssets: null, latestViewedAssets: null } };
  },
} satisfies StorePart['events'];

/**
 * Uuids of other homes stay stored and reappear here, in their old order, once their home is
 * selected.
 */
const inSelectedHome = (state: State, history: History) =>
  (state.store[history] ?? []).filter(uuid => itemsByUuid(state)[uuid]);

export const historySubs = {
  'latest-created-assets': state => inSelectedHome(state, 'latestCreatedAssets'),
  'latest-visited-assets': state => inSelectedHome(state, 'latestViewedAssets'),
  'get-asset-data': (state, uuid) => itemsByUuid(state)[uuid],
  'known-asset': knownItemIn,
} satisfies StorePart['subs'];
