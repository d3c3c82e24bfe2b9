/** Loads the groups of the selected home, and updates the loaded lists when a group changes. */
import type { AnswerTo, Group, GroupedItem, ItemCard } from '@/backend';
import { groupPictureKey } from '@/features/items/groupKindOfName';
import { removeDeletedPlaces, renameGroupInItems } from '@/features/items/lists';
import type { Id, Uuid } from '@/lib/ids';
import { logger } from '@/lib/log';
import { inOrder } from '@/lib/order';
import { deletedMessageEvents } from '@/state/deletions';
import {
  groupCopiesIn,
  groupDetailsIn,
  groupIn,
  groupRenameEvents,
  groupsIn,
  outlineOfGroup,
} from '@/state/household';
import { surroundingsOf } from '@/state/places';
import { request } from '@/state/requests';
import { answerIn } from '@/state/shared';
import { type AnyEvent, type Drafted, dispatch, type State, type StorePart } from '@/store';

const log = logger('abodely-mobile.redesign.events');

declare module '@/state' {
  interface SessionState {
    /**
     * True for homes that had no suggested items when they were last loaded. While such a home loads again,
     * its screen reserves no space for suggestions.
     */
    hasNoSuggestedItems?: Partial<Record<Id, boolean>>;
  }
}
declare module '@/store' {
  interface Events {
    'get-asset-groups': [];
    'get-asset-groups-success': [];
    'get-asset-group': [{ id?: Uuid | null }];
    'get-asset-group-success': [answer: AnswerTo<'query/asset-group'>];
    /**
     * The backend did not find the group. Either it was deleted, perhaps on another phone, or the user has
     * lost access to its home. Reloading the groups shows which of the two happened.
     */
    'asset-group-not-found': [Uuid];
    /**
     * The user has deleted the group on this phone. This removes the loaded group from the state. Otherwise,
     * a reload that is still running would not find the group, and the app would report the group as deleted.
     */
    'asset-group-deleted': [Uuid];
    /** A mutation has returned all groups of a home. `place` is the group that was changed or deleted. */
    'asset-groups-updated': [groups: Group[] | null | undefined, place: Uuid | undefined];
    /** Groups that are missing in `newOrder` are put last. */
    'update-groups-order': [{ newOrder: readonly Uuid[] }];
    'update-group-name': [{ id: Uuid; newName: string }];
    /** The new order of a group's items, after the user has moved one. */
    'update-assets-order': [{ id: Uuid; newOrder: readonly Uuid[] }];
    'update-asset-group-recalls-status': [{ groupUuid: Uuid | null | undefined }];
  }
  interface Subs {
    'has-no-suggested-items?': (home: Id | undefined) => boolean;
  }
}

const itemCount = (groups: readonly Group[]) => groups.reduce((sum, group) => sum + group.assets.length, 0);

/** Replaces the groups of the home, also in the outline, which lists the groups of all homes. */
function replaceGroups({ db, state }: Drafted, groups: Group[]) {
  const home = answerIn(db, 'asset-groups')?.data?.property;
  if (!home) return;
  home.assetGroups = groups;

  const target = db.outline?.properties.find(({ id }) => id === home.id);
  if (!target || !db.outline) return;
  const typedNumbers = new Map<Uuid, string | null>();
  for (const uuid of target.assetGroups) {
    for (const item of state.outline?.groupsByUuid[uuid]?.assets ?? [])
      typedNumbers.set(item.uuid, item.modelNumber);
    delete db.outline.groupsByUuid[uuid];
  }
  for (const group of groups) db.outline.groupsByUuid[group.id] = outlineOfGroup(group, typedNumbers);
  target.assetGroups = groups.map(({ id }) => id);
}

function noteSuggestions({ db, state }: Drafted) {
  const home = answerIn(state, 'asset-groups')?.data?.property;
  if (!home) return;
  db.session.hasNoSuggestedItems ??= {};
  db.session.hasNoSuggestedItems[home.id] = !home.suggestedAssets?.length;
}

const comparableText = (items: readonly (GroupedItem | ItemCard)[] | null | undefined) =>
  (items ?? [])
    .map(({ id, nickname, tagName, manufacturerName, alertStatus, ...item }) =>
      [('uuid' in item && item.uuid) || id, nickname, tagName, manufacturerName, alertStatus].join(),
    )
    .sort()
    .join();

/**
 * The state has a second, more detailed copy of each group that the user has opened. This reloads the copies
 * whose items differ from those in `groups`.
 */
const reloadsOfChanged = (state: State, groups: readonly Group[]): AnyEvent[] =>
  groups.flatMap(({ id, assets }) => {
    const open = groupDetailsIn(state, id);
    return open && comparableText(open.assets) !== comparableText(assets)
      ? [['get-asset-group', { id }]]
      : [];
  });

/**
 * If a list was already loading when the user made a change, the answer may lack this change. Returns the
 * events that load such lists again.
 */
const reloadsOfOvertaken = (state: State): AnyEvent[] => [
  ...(answerIn(state, 'asset-groups')?.loading ? ([['get-asset-groups']] satisfies AnyEvent[]) : []),
  ...reloadsOfOvertakenOutline(state),
];
const reloadsOfOvertakenOutline = (state: State): AnyEvent[] =>
  answerIn(state, 'change-parent-screen-query')?.loading ? [['fetch-change-parent-screen-data']] : [];

const uuidsIn = (groups: readonly Group[]): ReadonlySet<Uuid> =>
  new Set(groups.flatMap(({ id, assets }) => [id, ...assets.map(({ uuid }) => uuid)]));

export const groupEvents = {
  'get-asset-groups': ({ state }) => {
    const propertyId = state.store.selectedProperty?.id;
    if (!propertyId) return;
    return {
      'dispatch-n': [
        request('query/asset-groups', {
          key: 'asset-groups',
          variables: { propertyId },
          retry: true,
          maxRetries: 5,
          untilAnswered: true,
          success: ({ property }) =>
            dispatch([property ? 'get-asset-groups-success' : 'selected-property-lost']),
          error: failure => {
            if (failure.isNotFound) dispatch(['selected-property-lost']);
          },
        }),
        ['content-updated'],
      ],
    };
  },
  // The launch flow (`session/boot.ts`) waits for this event.
  'get-asset-groups-success': context => {
    const groups = groupsIn(context.state);
    replaceGroups(context, groups);
    noteSuggestions(context);
    return {
      'dispatch-n': [...reloadsOfChanged(context.state, groups), ...groupRenameEvents(context.state, groups)],
    };
  },

  'get-asset-group': (_, { id }) => {
    if (!id) return;
    return {
      'dispatch-n': [
        request('query/asset-group', {
          key: ['asset-group', id],
          variables: { id },
          success: answer => dispatch(['get-asset-group-success', answer]),
          error: ({ isNotFound }) => {
            if (isNotFound) dispatch(['asset-group-not-found', id]);
          },
        }),
        ['content-updated'],
      ],
    };
  },
  'get-asset-group-success': ({ state }, { entity }) => ({
    'dispatch-n': groupRenameEvents(state, entity ? [entity] : []),
  }),
  'asset-group-not-found': ({ db, state }, id) => {
    const listed = groupIn(state, id);
    const knownGroup = answerIn(state, ['asset-group', id])?.data?.entity ?? listed;
    delete answerIn(db, ['asset-group', id])?.data;
    return {
      'dispatch-n': [
        ...(knownGroup ? deletedMessageEvents(state, knownGroup.name) : []),
        listed && ['get-asset-groups'],
        listed && ['items-changed'],
      ],
    };
  },
  'asset-group-deleted': ({ db }, id) => {
    delete answerIn(db, ['asset-group', id])?.data;
  },

  'asset-groups-updated': (context, groups, place) => {
    // A refused mutation returns no groups.
    if (!groups) return;
    const known = groupsIn(context.state);
    const shownHome = answerIn(context.state, 'asset-groups')?.data?.property?.id;
    const home = known.some(({ id }) => id === place)
      ? shownHome
      : surroundingsOf(context.state, place)?.home.id;
    // If `groups` may belong to another home than the one shown, reload the groups of the selected home. Also
    // reload the outline, which lists the groups of all homes.
    if (!home || home !== shownHome)
      return { 'dispatch-n': [['get-asset-groups'], ['fetch-change-parent-screen-data']] };
    replaceGroups(context, groups);
    const remainingUuids = uuidsIn(groups);
    const deletedUuids = new Set([...uuidsIn(known)].filter(uuid => !remainingUuids.has(uuid)));
    if (deletedUuids.size > 0) removeDeletedPlaces(context, uuid => deletedUuids.has(uuid));
    return {
      'dispatch-n': [
        ['segment', 'track', 'Achieve Level', { level: itemCount(known), type: 'Asset Added' }],
        // Reloads the groups, since the answer does not include the suggested items.
        ['get-asset-groups'],
        ...reloadsOfOvertakenOutline(context.state),
      ],
    };
  },
  'update-groups-order': (context, { newOrder }) => {
    log.info('Updating groups sort order');
    const groups = inOrder(groupsIn(context.state), ({ id }) => id, newOrder);
    replaceGroups(context, groups);
    const reloads = reloadsOfOvertaken(context.state);
    // The two orders differ if another member has added or deleted groups in the meantime.
    if (String(groups.map(({ id }) => id)) !== String(newOrder)) reloads.push(['get-asset-groups']);
    return { 'dispatch-n': reloads };
  },
  'update-group-name': ({ db, state }, { id, newName }) => {
    const group = groupIn(db, id);
    // The group's picture depends on its name. Until the backend sends the new picture, the card shows one
    // that is built into the app.
    if (group && groupPictureKey(group.name) !== groupPictureKey(newName)) group.primaryImage = null;
    for (const copy of groupCopiesIn(db, id)) copy.name = newName;
    renameGroupInItems(db, id, newName);
    return { 'dispatch-n': reloadsOfOvertaken(state) };
  },
  'update-assets-order': ({ db, state }, { id, newOrder }) => {
    const group = groupIn(db, id);
    if (group) group.assets = inOrder(groupIn(state, id)?.assets ?? [], ({ uuid }) => uuid, newOrder);
    const open = groupDetailsIn(db, id);
    if (open) open.assets = inOrder(groupDetailsIn(state, id)?.assets ?? [], item => item.id, newOrder);
    const target = db.outline?.groupsByUuid[id];
    const listed = state.outline?.groupsByUuid[id]?.assets ?? [];
    if (target) target.assets = inOrder(listed, ({ uuid }) => uuid, newOrder);
    const reloads = reloadsOfOvertaken(state);
    if (answerIn(state, ['asset-group', id])?.loading) reloads.push(['get-asset-group', { id }]);
    return { 'dispatch-n': reloads };
  },
  'update-asset-group-recalls-status': ({ db }, { groupUuid }) => {
    const recalled = groupIn(db, groupUuid)?.assetStatusSummary?.recall?.recalled;
    if (recalled?.count) recalled.count -= 1;
  },
} satisfies StorePart['events'];

export const groupSubs = {
  'has-no-suggested-items?': ({ session }, home) => !!home && session.hasNoSuggestedItems?.[home] === true,
} satisfies StorePart['subs'];
