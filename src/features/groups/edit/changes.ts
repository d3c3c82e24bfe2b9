/** Sends the changes from the edit screens of groups to the backend, and updates the loaded lists. */
import { type Group, isRecordDeleted, runMutation, runQuery } from '@/backend';
import { explainIfPlaceDeleted } from '@/features/properties/explainIfDeleted';
import type { Id, Uuid } from '@/lib/ids';
import { movedBehind } from '@/lib/order';
import { ignoreRefusal } from '@/state/createOnce';
import { ignoreNotFound } from '@/state/deletions';
import { groupDetailsIn, groupsIn } from '@/state/household';
import { fetchLatestAnswer } from '@/state/invalidation';
import { placeOfGroup } from '@/state/places';
import { runInQueue, saveInQueue } from '@/state/saves';
import { answerIn } from '@/state/shared';
import { checkOnlineOrWarn } from '@/state/showRequestFailure';
import { dispatch, dispatchSync, getState } from '@/store';
import type { CardMove } from '@/ui';

/**
 * The name of the queue for a group's saves. Moving a group also sends its name. Without the queue, a move
 * could undo a rename.
 */
export const saveQueueOfGroup = (group: Uuid) => `group-${group}`;

export async function renameGroup(id: Uuid, name: string): Promise<void> {
  const renaming = runMutation('mutation/asset-group-update', { id, name });
  const answer = await explainIfPlaceDeleted(
    placeOfGroup({ id, name: groupDetailsIn(getState(), id)?.name }),
    renaming,
  );
  dispatch(['get-asset-group', { id }]);
  dispatchSync(['update-group-name', { id, newName: answer.assetGroup_update?.assetGroup?.name ?? name }]);
  // The group's name determines its suggested items, and the picture of its tasks. So reload groups and
  // tasks.
  dispatch(['get-asset-groups']);
  dispatch(['get-tasks']);
}

export async function deleteGroup(id: Uuid): Promise<void> {
  const answer = await ignoreNotFound(runMutation('mutation/asset-group-delete-mutation', { id }), () =>
    isRecordDeleted('AssetGroup', id),
  );
  dispatch(['asset-group-deleted', id]);
  // The backend has also deleted the notifications about the group's items and tasks, so reload the list of
  // notifications.
  dispatch(['fetch-notifications']);
  const remainingGroups = groupsIn(getState()).filter(group => group.id !== id);
  dispatch(['asset-groups-updated', answer?.assetGroup_delete?.property?.assetGroups ?? remainingGroups, id]);
}

/**
 * Saves the new position of a card that the user has dragged. Moves in the same `list` are saved one after
 * the other. `send` must also update the loaded list. Otherwise the card jumps back to its old position.
 */
async function saveMove(list: string, send: () => Promise<void>): Promise<void> {
  if (checkOnlineOrWarn()) await saveInQueue(list, 'The new order was not saved.', send);
}

export function reorderGroup({ card, idsBefore }: CardMove<Pick<Group, 'id' | 'name'>>) {
  // Read now, since another home may be selected by the time this move is sent.
  const home = answerIn(getState(), 'asset-groups')?.data?.property;
  return saveMove('order-of-groups', () =>
    runInQueue(saveQueueOfGroup(card.id), async () => {
      const groups = await fetchLatestGroups(home);
      const order = groups.map(({ uuid }) => uuid);
      const newOrder = idsBefore ? movedBehind(order, card.id, idsBefore) : order;
      // Every update must contain the group's name. Another member may have changed it, so send the latest
      // name.
      const name = groups.find(({ uuid }) => uuid === card.id)?.name ?? card.name;
      const sortOrder = idsBefore ? newOrder.indexOf(card.id) : null;
      await runMutation('mutation/asset-group-update', { id: card.id, name, sortOrder });
      dispatchSync(['update-groups-order', { newOrder }]);
    }),
  );
}

/** Fetches the home's latest groups. If the backend refuses the query, returns the groups already loaded. */
async function fetchLatestGroups(home: { id: Id; assetGroups?: Group[] | null } | null | undefined) {
  const answer =
    home &&
    (await runQuery('query/property-groups', { id: home.id }, { isQuiet: true }).catch(ignoreRefusal));
  return (
    answer?.property?.assetGroups ?? (home?.assetGroups ?? []).map(({ id, name }) => ({ uuid: id, name }))
  );
}

export async function reorderItem(group: Uuid, { card: { id }, idsBefore }: CardMove<{ id: Uuid }>) {
  if (!idsBefore) return;
  await saveMove(`order-in-${group}`, async () => {
    const latestItems = (await fetchLatestAnswer(['asset-group', group]))?.entity?.assets ?? [];
    const newOrder = movedBehind(
      latestItems.map(item => item.id),
      id,
      idsBefore,
    );
    // If another member has moved the item to another group, there is no position to save.
    if (!newOrder.includes(id)) return;
    await runMutation('mutation/asset-update', { id, sortOrder: newOrder.indexOf(id) });
    dispatchSync(['update-assets-order', { id: group, newOrder }]);
  });
}
