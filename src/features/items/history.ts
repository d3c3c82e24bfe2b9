/** The items that the user added and opened last, by uuid, newest first. They survive a restart. */
import type { GroupedItem } from '@/backend';
import type { Uuid } from '@/lib/ids';
import type { EffectMap, State, StorePart } from '@/store';
import { itemsByUuid } from './lists';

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
    'update-latest-created-on-asset-delete': [Uuid];
    'update-latest-viewed-on-asset-delete': [Uuid];
    'clear-latest-created-asset': [];
    'clear-latest-viewed-asset': [];
    'clear-asset-history': [];
  }
  interface Subs {
    /** Only items that are in the selected home. */
    'latest-created-assets': () => Uuid[];
    'latest-visited-assets': () => Uuid[];
    /** An item as the groups of the selected home list it. */
    'get-asset-data': (uuid: Uuid) => GroupedItem | undefined;
  }
}

const LIMIT = 30;

function keep(db: State, history: History, uuids: Uuid[] | undefined): EffectMap {
  db.store[history] = uuids;
  return { 'store-to-async-storage': { [history]: uuids ?? null } };
}

function record({ db, state }: { db: State; state: State }, history: History, uuid: Uuid): EffectMap {
  const before = state.store[history] ?? [];
  const others = before.filter(other => other !== uuid);
  return keep(db, history, [uuid, ...(before.length >= LIMIT ? others.slice(0, -1) : others)]);
}

const forget = ({ db, state }: { db: State; state: State }, history: History, uuid: Uuid): EffectMap =>
  keep(
    db,
    history,
    (state.store[history] ?? []).filter(other => other !== uuid),
  );

export const historyEvents = {
  'set-latest-created-asset': (context, uuid) => record(context, 'latestCreatedAssets', uuid),
  'set-latest-viewed-asset': (context, uuid) => record(context, 'latestViewedAssets', uuid),
  'update-latest-created-on-asset-delete': (context, uuid) => forget(context, 'latestCreatedAssets', uuid),
  'update-latest-viewed-on-asset-delete': (context, uuid) => forget(context, 'latestViewedAssets', uuid),
  'clear-latest-created-asset': ({ db }) => keep(db, 'latestCreatedAssets', undefined),
  'clear-latest-viewed-asset': ({ db }) => keep(db, 'latestViewedAssets', undefined),
  'clear-asset-history': () => ({
    'dispatch-n': [['clear-latest-viewed-asset'], ['clear-latest-created-asset']],
  }),
} satisfies StorePart['events'];

const listed = (state: State, history: History) =>
  (state.store[history] ?? []).filter(uuid => itemsByUuid(state)[uuid]);

export const historySubs = {
  'latest-created-assets': state => listed(state, 'latestCreatedAssets'),
  'latest-visited-assets': state => listed(state, 'latestViewedAssets'),
  'get-asset-data': (state, uuid) => itemsByUuid(state)[uuid],
} satisfies StorePart['subs'];
