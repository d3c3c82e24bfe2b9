/** What happens to an item: the lists, counts and cards that show it follow. */
import { type AnswerTo, type Enum, type Item, runMutation } from '@/backend';
import { offers } from '@/config';
import type { Id, Uuid } from '@/lib/ids';
import { getOpenScreens, resetToRoutes } from '@/routes';
import { deletedMessageEvents } from '@/state/deletions';
import type { OutlinedGroup, OutlinedHome } from '@/state/household';
import { groupDetailsIn, groupIn } from '@/state/household';
import { surroundingsOf } from '@/state/places';
import { request } from '@/state/requests';
import { saveInQueue, showFailureElsewhere } from '@/state/saves';
import { invalidateSearch } from '@/state/searchResults';
import { answerIn } from '@/state/shared';
import { type AnyEvent, dispatch, type StorePart } from '@/store';
import { saveQueueOfItem } from './fetchLatestItem';
import {
  changeItemCopies,
  itemsByUuid,
  knownItemIn,
  moveItemOutOfSelectedHome,
  moveItemToGroup,
  refreshItemCopies,
  removeItem,
} from './lists';
import { assetDisplayName } from './names';
import { isRecallAwaitingUser } from './status';

interface PictureChoice {
  assetUuid: Uuid;
  contentId: Id;
}
type MovedItem = Pick<Item, 'id' | 'uuid' | 'parent'>;

declare module '@/state' {
  interface Flags {
    /** By item, until the backend has answered. */
    assetEditDeleteInProgress: Partial<Record<Uuid, boolean>>;
  }
}
declare module '@/store' {
  interface Events {
    'get-asset': [{ id: Uuid }];
    'get-asset-success': [answer: AnswerTo<'query/asset'>];
    /** It was deleted, perhaps on another phone, or all of its home is out of reach: the groups tell which. */
    'asset-not-found': [Uuid];
    /** The answer shows at once: the loads that follow may fail. */
    'asset-saved': [before: MovedItem, answer: AnswerTo<'mutation/asset-update'>];
    'on-change-asset-parent-success': [
      { asset: MovedItem; toGroup: OutlinedGroup; toProperty: OutlinedHome },
    ];
    /** Selects the home that the item is in now, where one can choose among several, and opens the group. */
    'asset-navigate-to-new-parent': [{ group: OutlinedGroup; property: OutlinedHome }];
    /** Without a `response` the backend did not know the item any more. */
    'handle-asset-delete-success': [
      { response?: AnswerTo<'mutation/asset-delete'>; groupId: Uuid | undefined; id: Id; uuid: Uuid },
    ];
    'asset-update-recall-status': [{ recallId: Id; code: Enum<'RecallStatus'>; data: Item }];
    /** The user needs no help with the item's label any more. */
    'clear-asset-alert-status-locally': [Uuid];
    'on-set-asset-primary-image': [PictureChoice];
  }
  interface Effects {
    'set-primary-image': PictureChoice;
    'open-group-later': OutlinedGroup;
  }
}

export const itemEvents = {
  'get-asset': (_, { id }) => ({
    'dispatch-n': [
      request('query/asset', {
        key: ['asset', id],
        variables: { id },
        success: answer => dispatch(['get-asset-success', answer]),
        error: ({ isNotFound }) => {
          if (isNotFound) dispatch(['asset-not-found', id]);
        },
      }),
      ['content-updated'],
    ],
  }),
  'get-asset-success': (context, { asset }) => {
    if (!asset) return;
    const listed = itemsByUuid(context.state)[asset.uuid];
    refreshItemCopies(context, asset);
    // Another phone has moved it.
    const known = surroundingsOf(context.state, asset.uuid)?.group?.uuid;
    const group = asset.parent;
    if (known && group?.id && known !== group.id)
      moveItemToGroup(context, asset.uuid, known, { uuid: group.id, name: group.name ?? '' });
    // Its label was read meanwhile, or refused.
    const isRead = listed && listed.alertStatus !== asset.alertStatus;
    const isPlaced = !context.state.outline || surroundingsOf(context.state, group?.id);
    return {
      'dispatch-n': [
        isRead && ['get-asset-groups'],
        isRead && ['items-changed'],
        !isPlaced && ['fetch-change-parent-screen-data'],
      ],
    };
  },
  'asset-not-found': (context, uuid) => {
    const { db, state } = context;
    const listed = itemsByUuid(state)[uuid];
    const knownItem = answerIn(state, ['asset', uuid])?.data?.asset ?? knownItemIn(state, uuid);
    // Who deletes it here need not be told, whichever answer is the first.
    const shouldReport = knownItem && !state.session.toggled.assetEditDeleteInProgress?.[uuid];
    delete answerIn(db, ['asset', uuid])?.data;
    removeItem(context, uuid, surroundingsOf(state, uuid)?.group?.uuid);
    return {
      'dispatch-n': [
        ...(shouldReport ? deletedMessageEvents(state, assetDisplayName(knownItem) || 'Your item') : []),
        listed && ['get-asset-groups'],
        listed && ['items-changed'],
      ],
    };
  },
  'asset-saved': (context, { uuid, parent }, { asset_update: answer }) => {
    if (!answer?.asset) return;
    // The copies hold these in another form, or get them when the item is loaded again.
    const { id, uuid: _, parent: group, tag, model, primaryImage, ...fields } = answer.asset;
    // The status stands only among the groups.
    const listed = answer.property?.assetGroups
      ?.flatMap(({ assets }) => assets)
      .find(item => item.uuid === uuid);
    changeItemCopies(context, uuid, {
      ...fields,
      ...(listed && { alertStatus: listed.alertStatus }),
    });
    if (group?.id && group.id !== parent?.id)
      moveItemToGroup(context, uuid, parent?.id, { uuid: group.id, name: group.name ?? '' });

    const events: AnyEvent[] = [['get-asset', { id: uuid }], ['get-asset-groups'], ['items-changed']];
    for (const holder of new Set([parent?.id, group?.id]))
      if (holder && groupDetailsIn(context.state, holder)) events.push(['get-asset-group', { id: holder }]);
    if (listed && listed.alertStatus !== 'errored')
      events.push(['remove-asset-from-summary-section', { uuid, sectionKey: 'clarifications' }]);
    return { 'dispatch-n': events };
  },

  'on-change-asset-parent-success': (context, { asset, toGroup, toProperty }) => {
    const { state } = context;
    // An edit that was under way may have moved it, too.
    const from = surroundingsOf(state, asset.uuid)?.group?.uuid ?? asset.parent?.id;
    moveItemToGroup(context, asset.uuid, from, toGroup);
    const isSameHome = toProperty.id === state.store.selectedProperty?.id;
    const isNewHere = isSameHome && !groupIn(state, from);
    if (!isSameHome) moveItemOutOfSelectedHome(context, asset.uuid);
    if (isNewHere) invalidateSearch(context.db);
    // The warnings and suggestions of a group are worked out by the backend.
    const loaded = [from, toGroup.uuid].filter(group => group && groupDetailsIn(state, group));
    return {
      'dispatch-n': [
        ['get-asset-groups'],
        // Who installed it is a provider of the other home by now.
        ['get-asset', { id: asset.uuid }],
        // Its tasks and warnings come with it.
        isNewHere && ['refetch-selected-property-data'],
        ...loaded.map(id => ['get-asset-group', { id }] satisfies AnyEvent),
      ],
    };
  },
  'asset-navigate-to-new-parent': (_, { group, property }) => ({
    'open-group-later': group,
    // What is known of the home shows at once; the rest of it follows. Without a list of homes none leads back.
    ...(offers.severalHomes && {
      'dispatch-n': [['select-property', property, false], ['refetch-selected-property-data']],
    }),
  }),

  'handle-asset-delete-success': (context, { response, groupId, id, uuid }) => {
    removeItem(context, uuid, groupId);
    // A load that is still on its way finds nothing, which is no news.
    delete answerIn(context.db, ['asset', uuid])?.data;
    return {
      'dispatch-n': [
        response
          ? ['asset-groups-updated', response.asset_delete?.property?.assetGroups, groupId]
          : ['get-asset-groups'],
        ['toggle', ['assetEditDeleteInProgress', uuid], false],
        ['get-asset-group', { id: groupId }],
        ['get-promos'],
        ['filter-updates-by-deleted-asset', id],
        ['remove-from-asset-history', uuid],
      ],
    };
  },

  'asset-update-recall-status': (_, { recallId, code, data }) => ({
    dispatch: request('mutation/recall-status-update', {
      key: 'recall-status-update',
      isSave: true,
      variables: { id: recallId, code },
      success: () => {
        dispatch(['get-asset', { id: data.uuid }]);
        if (!data.recalls?.some(recall => isRecallAwaitingUser(recall) && recall.id !== recallId)) {
          dispatch(['update-asset-group-recalls-status', { groupUuid: data.parent?.id }]);
          dispatch(['remove-asset-from-summary-section', { uuid: data.uuid, sectionKey: 'recalls' }]);
        }
        // Another recall may have come meanwhile, or have been answered on another phone.
        dispatch(['get-asset-groups']);
        dispatch(['items-changed']);
      },
      error: failure => {
        showFailureElsewhere(
          `Your answer about ${assetDisplayName(data) || 'your item'} was not saved.`,
          failure,
        );
        // Somebody else may have deleted the item, or corrected what it is, which takes the recall away.
        if (failure.kind === 'refused') dispatch(['get-asset', { id: data.uuid }]);
      },
    }),
  }),
  'clear-asset-alert-status-locally': (context, uuid) =>
    changeItemCopies(context, uuid, { alertStatus: null }),
  'on-set-asset-primary-image': (_, choice) => ({
    'log-click-event': 'set-asset-primary-image-button-clicked',
    'set-primary-image': choice,
  }),
} satisfies StorePart['events'];

export const itemEffects = {
  // The last tap counts, however late the first one arrives.
  'set-primary-image': ({ assetUuid, contentId }) =>
    void saveInQueue(saveQueueOfItem({ uuid: assetUuid }), 'The picture was not changed.', async () => {
      await runMutation('mutation/set-asset-primary-image', { assetId: assetUuid, contentId });
      dispatch(['get-asset', { id: assetUuid }]);
      // They show the item's picture.
      dispatch(['fetch-notifications']);
    }),
  // The home needs a moment to load its groups.
  'open-group-later': ({ uuid, name }) => {
    const topScreen = () => getOpenScreens()?.routes.at(-1)?.key;
    const initialScreen = topScreen();
    setTimeout(() => {
      // Who has gone elsewhere meanwhile stays there.
      if (topScreen() === initialScreen)
        resetToRoutes(['home'], ['asset-group', { data: { id: uuid, name } }]);
    }, 2000);
  },
} satisfies StorePart['effects'];
