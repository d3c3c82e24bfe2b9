/** What the edit screens have the backend change, and how the loaded lists follow. */
import { type Group, isGone, runMutation, runQuery } from '@/backend';
import { unlessPlaceLost } from '@/features/properties/unlessLost';
import type { Uuid } from '@/lib/ids';
import { movedTo } from '@/lib/order';
import { unlessRefused } from '@/state/createOnce';
import { answerIn } from '@/state/generic';
import { groupsIn, openGroupIn } from '@/state/household';
import { placeOfGroup } from '@/state/places';
import { checkOnline } from '@/state/tellFailure';
import { unlessGone } from '@/state/unlessGone';
import { inTurn, saveInTurn } from '@/state/useSave';
import { dispatch, dispatchSync, getState } from '@/store';
import type { CardMove } from '@/ui';

/** A moved card sends its group's name too, so it waits for the form that changes that. */
export const lineOf = (group: Uuid) => `group-${group}`;

export async function renameGroup(id: Uuid, name: string): Promise<void> {
  const renaming = runMutation('mutation/asset-group-update', { id, name });
  const answer = await unlessPlaceLost(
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
  const answer = await unlessGone(runMutation('mutation/asset-group-delete-mutation', { id }), () =>
    isGone('AssetGroup', id),
  );
  dispatch(['asset-group-deleted', id]);
  // The updates about its items and tasks have gone with it.
  dispatch(['fetch-notifications']);
  const left = groupsIn(getState()).filter(group => group.id !== id);
  dispatch(['asset-groups-updated', answer?.assetGroup_delete?.property?.assetGroups ?? left, id]);
}

/**
 * A move tells the backend one card's place, so moves must arrive in their order. Each is then made on the list as
 * it is by that time, as the backend does, and at once: the grid lets go of the card when this resolves.
 */
async function saveMove(list: string, send: () => Promise<void>): Promise<void> {
  if (checkOnline()) await saveInTurn(list, 'The new order was not saved.', send);
}

const idsOf = (list: readonly { id: Uuid }[] | null | undefined) => (list ?? []).map(({ id }) => id);

export const moveGroup = ({ card, position }: CardMove<Pick<Group, 'id' | 'name'>>) =>
  saveMove('order-of-groups', async () => {
    await inTurn(lineOf(card.id), async () => {
      const name = await presentName(card);
      await runMutation('mutation/asset-group-update', { id: card.id, name, sortOrder: position ?? null });
    });
    if (position === undefined) return;
    const newOrder = movedTo(idsOf(groupsIn(getState())), card.id, position);
    dispatchSync(['update-groups-order', { newOrder }]);
  });

/** The backend wants the name along, and takes it for a new one: somebody else may have renamed the group. */
async function presentName({ id, name }: Pick<Group, 'id' | 'name'>): Promise<string> {
  const home = answerIn(getState(), 'asset-groups')?.data?.property;
  const answer =
    home &&
    (await runQuery('query/property-groups', { id: home.id }, { isQuiet: true }).catch(unlessRefused));
  return answer?.property?.assetGroups?.find(({ uuid }) => uuid === id)?.name ?? name;
}

export async function moveItem(group: Uuid, { card: { id }, position }: CardMove<{ id: Uuid }>) {
  if (position === undefined) return;
  await saveMove(`order-in-${group}`, async () => {
    await runMutation('mutation/asset-update', { id, sortOrder: position });
    const newOrder = movedTo(idsOf(openGroupIn(getState(), group)?.assets), id, position);
    dispatchSync(['update-assets-order', { id: group, newOrder }]);
  });
}
