/** What the edit screens have the backend change, and how the loaded lists follow. */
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

/** A moved card sends its group's name too, so it waits for the form that changes that. */
export const saveQueueOfGroup = (group: Uuid) => `group-${group}`;

export async function renameGroup(id: Uuid, name: string): Promise<void> {
  const renaming = runMutation('mutation/asset-group-update', { id, name });
  const answer = await explainIfPlaceDeleted(
    placeOfGroup({ id, name: groupDetailsIn(getState(), id)?.name }),
    renaming,
  );
  dispatch(['get-asset-group', { id }]);
  dispatchSync(['update-group-name', { id, newName: answer.assetGroup_update?.assetGroup?.name ?? name }]);
  // What is suggested for a group goes by its name, as does the picture of its tasks.
  dispatch(['get-asset-groups']);
  dispatch(['get-tasks']);
}

export async function deleteGroup(id: Uuid): Promise<void> {
  const answer = await ignoreNotFound(runMutation('mutation/asset-group-delete-mutation', { id }), () =>
    isRecordDeleted('AssetGroup', id),
  );
  dispatch(['asset-group-deleted', id]);
  // The updates about its items and tasks have gone with it.
  dispatch(['fetch-notifications']);
  const remainingGroups = groupsIn(getState()).filter(group => group.id !== id);
  dispatch(['asset-groups-updated', answer?.assetGroup_delete?.property?.assetGroups ?? remainingGroups, id]);
}

/**
 * A move tells the backend one card's place among the others as they are by then: somebody else may have moved some. So
 * moves must arrive in their order. Each then shows at once: the grid lets go of the card when this resolves.
 */
async function saveMove(list: string, send: () => Promise<void>): Promise<void> {
  if (checkOnlineOrWarn()) await saveInQueue(list, 'The new order was not saved.', send);
}

export function reorderGroup({ card, idsBefore }: CardMove<Pick<Group, 'id' | 'name'>>) {
  // By the time of its turn, another one may be shown.
  const home = answerIn(getState(), 'asset-groups')?.data?.property;
  return saveMove('order-of-groups', () =>
    runInQueue(saveQueueOfGroup(card.id), async () => {
      const groups = await fetchLatestGroups(home);
      const order = groups.map(({ uuid }) => uuid);
      const newOrder = idsBefore ? movedBehind(order, card.id, idsBefore) : order;
      // The backend wants the name along, and takes it for a new one: somebody else may have renamed the group.
      const name = groups.find(({ uuid }) => uuid === card.id)?.name ?? card.name;
      const sortOrder = idsBefore ? newOrder.indexOf(card.id) : null;
      await runMutation('mutation/asset-group-update', { id: card.id, name, sortOrder });
      dispatchSync(['update-groups-order', { newOrder }]);
    }),
  );
}

/** As the backend has them now. If only the question is refused, those that are held will do. */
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
    // Somebody else may have moved it to another group.
    if (!newOrder.includes(id)) return;
    await runMutation('mutation/asset-update', { id, sortOrder: newOrder.indexOf(id) });
    dispatchSync(['update-assets-order', { id: group, newOrder }]);
  });
}
