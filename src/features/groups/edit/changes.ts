/** What the edit screens have the backend change, and how the loaded lists follow. */
import { type Group, isGone, runMutation, runQuery } from '@/backend';
import { explainLossOfPlace } from '@/features/properties/explainLoss';
import type { Id, Uuid } from '@/lib/ids';
import { movedBehind } from '@/lib/order';
import { unlessRefused } from '@/state/createOnce';
import { latestAnswer } from '@/state/doubt';
import { goneIsDone } from '@/state/gone';
import { groupsIn, openGroupIn } from '@/state/household';
import { placeOfGroup } from '@/state/places';
import { inTurn, saveInTurn } from '@/state/saves';
import { answerIn } from '@/state/shared';
import { checkOnline } from '@/state/tellFailure';
import { dispatch, dispatchSync, getState } from '@/store';
import type { CardMove } from '@/ui';

/** A moved card sends its group's name too, so it waits for the form that changes that. */
export const lineOfGroup = (group: Uuid) => `group-${group}`;

export async function renameGroup(id: Uuid, name: string): Promise<void> {
  const renaming = runMutation('mutation/asset-group-update', { id, name });
  const answer = await explainLossOfPlace(
    placeOfGroup({ id, name: openGroupIn(getState(), id)?.name }),
    renaming,
  );
  dispatch(['get-asset-group', { id }]);
  dispatchSync(['update-group-name', { id, newName: answer.assetGroup_update?.assetGroup?.name ?? name }]);
  // What is suggested for a group goes by its name, as does the picture of its tasks.
  dispatch(['get-asset-groups']);
  dispatch(['get-tasks']);
}

export async function deleteGroup(id: Uuid): Promise<void> {
  const answer = await goneIsDone(runMutation('mutation/asset-group-delete-mutation', { id }), () =>
    isGone('AssetGroup', id),
  );
  dispatch(['asset-group-deleted', id]);
  // The updates about its items and tasks have gone with it.
  dispatch(['fetch-notifications']);
  const left = groupsIn(getState()).filter(group => group.id !== id);
  dispatch(['asset-groups-updated', answer?.assetGroup_delete?.property?.assetGroups ?? left, id]);
}

/**
 * A move tells the backend one card's place among the others as they are by then: somebody else may have moved some. So
 * moves must arrive in their order. Each then shows at once: the grid lets go of the card when this resolves.
 */
async function saveMove(list: string, send: () => Promise<void>): Promise<void> {
  if (checkOnline()) await saveInTurn(list, 'The new order was not saved.', send);
}

export function reorderGroup({ card, behind }: CardMove<Pick<Group, 'id' | 'name'>>) {
  // By the time of its turn, another one may be shown.
  const home = answerIn(getState(), 'asset-groups')?.data?.property;
  return saveMove('order-of-groups', () =>
    inTurn(lineOfGroup(card.id), async () => {
      const groups = await presentGroups(home);
      const order = groups.map(({ uuid }) => uuid);
      const newOrder = behind ? movedBehind(order, card.id, behind) : order;
      // The backend wants the name along, and takes it for a new one: somebody else may have renamed the group.
      const name = groups.find(({ uuid }) => uuid === card.id)?.name ?? card.name;
      const sortOrder = behind ? newOrder.indexOf(card.id) : null;
      await runMutation('mutation/asset-group-update', { id: card.id, name, sortOrder });
      dispatchSync(['update-groups-order', { newOrder }]);
    }),
  );
}

/** As the backend has them now. If only the question is refused, those that are held will do. */
async function presentGroups(home: { id: Id; assetGroups?: Group[] | null } | null | undefined) {
  const answer =
    home &&
    (await runQuery('query/property-groups', { id: home.id }, { isQuiet: true }).catch(unlessRefused));
  return (
    answer?.property?.assetGroups ?? (home?.assetGroups ?? []).map(({ id, name }) => ({ uuid: id, name }))
  );
}

export async function reorderItem(group: Uuid, { card: { id }, behind }: CardMove<{ id: Uuid }>) {
  if (!behind) return;
  await saveMove(`order-in-${group}`, async () => {
    const present = (await latestAnswer(['asset-group', group]))?.entity?.assets ?? [];
    const newOrder = movedBehind(
      present.map(item => item.id),
      id,
      behind,
    );
    // Somebody else may have moved it to another group.
    if (!newOrder.includes(id)) return;
    await runMutation('mutation/asset-update', { id, sortOrder: newOrder.indexOf(id) });
    dispatchSync(['update-assets-order', { id: group, newOrder }]);
  });
}
