import { type Item, isGone, runMutation } from '@/backend';
import { replaceSteps } from '@/routes';
import { goneIsDone } from '@/state/gone';
import { saveInTurn } from '@/state/saves';
import { dispatch, readSub } from '@/store';
import { lineOfItem } from './latestItem';
import { assetDisplayName } from './names';

/** Whether the user has asked for its deletion. */
export const isBeingDeleted = ({ uuid }: Pick<Item, 'uuid'>) =>
  readSub('toggled', ['assetEditDeleteInProgress', uuid]) === true;

/**
 * Leads to the item's group at once. There the item goes, after what is still being saved of it, or the user is told why
 * it stays.
 */
export async function deleteItem(item: Item): Promise<void> {
  const { id, uuid, parent } = item;
  const mark = (isGoing: boolean) => dispatch(['toggle', ['assetEditDeleteInProgress', uuid], isGoing]);
  mark(true);
  if (parent?.id) replaceSteps(['asset'], 'asset-group', { data: { id: parent.id, name: parent.name } });
  else replaceSteps(['asset'], 'home');

  const notDone = `${assetDisplayName(item) || 'Your item'} was not deleted.`;
  const isDeleted = await saveInTurn(lineOfItem(item), notDone, async () => {
    const response = await goneIsDone(runMutation('mutation/asset-delete', { id }), () =>
      isGone('Asset', uuid),
    );
    // It may have moved while this waited.
    const groupId = readSub('surroundings', uuid)?.group?.uuid ?? parent?.id;
    dispatch(['handle-asset-delete-success', { response, groupId, id, uuid }]);
  });
  if (!isDeleted) mark(false);
}
