/** Events that load, change or delete an item. They also update the lists, counts and cards that show it. */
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
    /** Keyed by the item's uuid. True while the item is being deleted. */
    assetEditDeleteInProgress: Partial<Record<Uuid, boolean>>;
  }
}
declare module '@/store' {
  interface Events {
    'get-asset': [{ id: Uuid }];
    'get-asset-success': [answer: AnswerTo<'query/asset'>];
    /**
     * The backend did not find the item. Either it was deleted, perhaps on another phone, or the user has
     * lost access to its home. Reloading the groups shows which of the two happened.
     */
    'asset-not-found': [Uuid];
    /** Shows the saved values at once, since the reloads that follow may fail. */
    'asset-saved': [before: MovedItem, answer: AnswerTo<'mutation/asset-update'>];
    'on-change-asset-parent-success': [
      { asset: MovedItem; toGroup: OutlinedGroup; toProperty: OutlinedHome },
    ];
    /**
     * Opens the group that the item was moved to. If this edition of the app offers several homes, selects
     * the group's home first.
     */
    'asset-navigate-to-new-parent': [{ group: OutlinedGroup; property: OutlinedHome }];
    /** `response` is absent if the item had already been deleted. */
    'handle-asset-delete-success': [
      { response?: AnswerTo<'mutation/asset-delete'>; groupId: Uuid | undefined; id: Id; uuid: Uuid },
    ];
    'asset-update-recall-status': [{ recallId: Id; code: Enum<'RecallStatus'>; data: Item }];
    /** The user has declined to help identify an item whose label could not be read. */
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
    // If the item was moved on another phone, moves it in the loaded lists as well.
    const known = surroundingsOf(context.state, asset.uuid)?.group?.uuid;
    const group = asset.parent;
    if (known && group?.id && known !== group.id)
      moveItemToGroup(context, asset.uuid, known, { uuid: group.id, name: group.name ?? '' });
    // The list of groups also has the item's status. If that status differs, the label was read or rejected
    // after the list was loaded. So the list is reloaded.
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
    // The user needs no message about an item that they are just deleting on this phone.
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
    // Some answers have the fields named here in another format. In the answer about a group, for example,
    // `id` is the uuid. So only the remaining `fields` are copied.
    const { id, uuid: _, parent: group, tag, model, primaryImage, ...fields } = answer.asset;
    // The answer has the item's `alertStatus` only in the list of groups.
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
    // Looks up the item's old group in the state: another save may have moved the item since `asset` was
    // loaded.
    const from = surroundingsOf(state, asset.uuid)?.group?.uuid ?? asset.parent?.id;
    moveItemToGroup(context, asset.uuid, from, toGroup);
    const isSameHome = toProperty.id === state.store.selectedProperty?.id;
    const isNewHere = isSameHome && !groupIn(state, from);
    if (!isSameHome) moveItemOutOfSelectedHome(context, asset.uuid);
    if (isNewHere) invalidateSearch(context.db);
    // The backend works out new warnings and suggestions for the old and the new group. If the user has
    // opened these groups before, they are reloaded.
    const loaded = [from, toGroup.uuid].filter(group => group && groupDetailsIn(state, group));
    return {
      'dispatch-n': [
        ['get-asset-groups'],
        // Reloads the item. If it was moved to another home, it may have lost its installer, since each home
        // has its own service providers.
        ['get-asset', { id: asset.uuid }],
        // Loads the tasks and warnings that the item brings from another home.
        isNewHere && ['refetch-selected-property-data'],
        ...loaded.map(id => ['get-asset-group', { id }] satisfies AnyEvent),
      ],
    };
  },
  'asset-navigate-to-new-parent': (_, { group, property }) => ({
    'open-group-later': group,
    // Selects the home to which the item was moved. Editions without a list of homes keep the selected home:
    // the user could not switch back.
    ...(offers.severalHomes && {
      'dispatch-n': [['select-property', property, false], ['refetch-selected-property-data']],
    }),
  }),

  'handle-asset-delete-success': (context, { response, groupId, id, uuid }) => {
    removeItem(context, uuid, groupId);
    // Removes the loaded item from the state. Otherwise, a reload that is still running would not find the
    // item, and the app would report the item as deleted.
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
        // Reloads the lists, since another recall may have been added in the meantime, or answered on another
        // phone.
        dispatch(['get-asset-groups']);
        dispatch(['items-changed']);
      },
      error: failure => {
        showFailureElsewhere(
          `Your answer about ${assetDisplayName(data) || 'your item'} was not saved.`,
          failure,
        );
        // The recall may no longer exist: another member may have deleted the item, or corrected its model.
        // So the item is reloaded.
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
  // Queued, so that after several taps the last choice wins, even if the first request is slow.
  'set-primary-image': ({ assetUuid, contentId }) =>
    void saveInQueue(saveQueueOfItem({ uuid: assetUuid }), 'The picture was not changed.', async () => {
      await runMutation('mutation/set-asset-primary-image', { assetId: assetUuid, contentId });
      dispatch(['get-asset', { id: assetUuid }]);
      // Reloads the feed of updates, which shows the item's picture.
      dispatch(['fetch-notifications']);
    }),
  // Opens the group after two seconds, since its home needs a moment to load.
  'open-group-later': ({ uuid, name }) => {
    const topScreen = () => getOpenScreens()?.routes.at(-1)?.key;
    const initialScreen = topScreen();
    setTimeout(() => {
      // If the user has opened another screen in the meantime, that screen stays.
      if (topScreen() === initialScreen)
        resetToRoutes(['home'], ['asset-group', { data: { id: uuid, name } }]);
    }, 2000);
  },
} satisfies StorePart['effects'];
