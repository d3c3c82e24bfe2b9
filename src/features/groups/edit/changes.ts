/** What the edit screens have the backend change, and how the loaded lists follow. */
import { type Group, isGone, runMutation } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { movedTo } from '@/lib/order';
import { certain } from '@/state/doubt';
import { groupIn, groupsIn, openGroupIn } from '@/state/household';
import { checkOnline } from '@/state/tellFailure';
import { unlessGone } from '@/state/unlessGone';
import { inTurn, saveInTurn } from '@/state/useSave';
import { dispatch, dispatchSync, getState } from '@/store';
import type { CardMove } from '@/ui';

/** A moved card sends its group's name too, so a new name waits for it. */
const ORDER = 'groups';

/** Where nothing was typed, the group keeps the name that it has by now. */
export const renameGroup = (id: Uuid, typed: string | undefined): Promise<void> =>
  inTurn(ORDER, async () => {
    const name = typed ?? (await certain(['asset-group', id]))?.entity?.name;
    const answer =
      name &&
      (await unlessGone(runMutation('mutation/asset-group-update', { id, name }), () =>
        isGone('AssetGroup', id),
      ));
    if (!answer) return dispatch(['asset-group-not-found', id]);
    dispatch(['get-asset-group', { id }]);
    dispatchSync(['update-group-name', { id, newName: answer.assetGroup_update?.assetGroup?.name ?? name }]);
    // What is suggested for a group goes by its name, as does the picture of its tasks.
    dispatch(['get-asset-groups']);
    dispatch(['get-tasks']);
  });

export async function deleteGroup(id: Uuid): Promise<void> {
  const answer = await unlessGone(runMutation('mutation/asset-group-delete-mutation', { id }), () =>
    isGone('AssetGroup', id),
  );
  // The updates about its items and tasks have gone with it.
  dispatch(['fetch-notifications']);
  const left = groupsIn(getState()).filter(group => group.id !== id);
  dispatch(['asset-groups-updated', answer?.assetGroup_delete?.property?.assetGroups ?? left, id]);
  // The items that were suggested for it go, too.
  dispatch(['get-asset-groups']);
}

/**
 * A move tells the backend one card's place, so moves must arrive in their order. Each is then made on the list as
 * it is by that time, as the backend does, and at once: the grid lets go of the card when this resolves.
 */
async function saveMove(send: () => Promise<void>): Promise<void> {
  if (checkOnline()) await saveInTurn(ORDER, 'The new order was not saved.', send);
}

const idsOf = (list: readonly { id: Uuid }[] | null | undefined) => (list ?? []).map(({ id }) => id);

export const moveGroup = ({ card, position }: CardMove<Pick<Group, 'id' | 'name'>>) =>
  saveMove(async () => {
    // The backend wants the name along, and takes it for a new one.
    await certain('asset-groups');
    const { id, name } = groupIn(getState(), card.id) ?? card;
    await runMutation('mutation/asset-group-update', { id, name, sortOrder: position ?? null });
    if (position === undefined) return;
    dispatchSync(['update-groups-order', { newOrder: movedTo(idsOf(groupsIn(getState())), id, position) }]);
  });

export async function moveItem(group: Uuid, { card: { id }, position }: CardMove<{ id: Uuid }>) {
  if (position === undefined) return;
  await saveMove(async () => {
    await runMutation('mutation/asset-update', { id, sortOrder: position });
    const newOrder = movedTo(idsOf(openGroupIn(getState(), group)?.assets), id, position);
    dispatchSync(['update-assets-order', { id: group, newOrder }]);
  });
}
