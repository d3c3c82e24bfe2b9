import { type Item, isRecordDeleted, runMutation } from '@/backend';
import { replaceSteps } from '@/routes';
import { ignoreNotFound } from '@/state/deletions';
import { saveInQueue } from '@/state/saves';
import { setFlag } from '@/state/shared';
import { dispatch, readSub } from '@/store';
import { saveQueueOfItem } from './fetchLatestItem';
import { assetDisplayName } from './names';

/** Whether the user has asked to delete the item, and the backend has not answered yet. */
export const isBeingDeleted = ({ uuid }: Pick<Item, 'uuid'>) =>
  readSub('toggled', ['assetEditDeleteInProgress', uuid]) === true;

/**
 * Closes the item's screen at once, and shows the item's group. The deletion is sent after the item's earlier
 * saves. If the deletion fails, a message says why, and the item stays.
 */
export async function leaveAndDeleteItem(item: Item): Promise<void> {
  const { id, uuid, parent } = item;
  const mark = (isDeleting: boolean) => setFlag(['assetEditDeleteInProgress', uuid], isDeleting);
  mark(true);
  if (parent?.id) replaceSteps(['asset'], 'asset-group', { data: { id: parent.id, name: parent.name } });
  else replaceSteps(['asset'], 'home');

  const failureMessage = `${assetDisplayName(item) || 'Your item'} was not deleted.`;
  const isDeleted = await saveInQueue(saveQueueOfItem(item), failureMessage, async () => {
    const response = await ignoreNotFound(runMutation('mutation/asset-delete', { id }), () =>
      isRecordDeleted('Asset', uuid),
    );
    // The item may have moved to another group while the deletion waited for earlier saves.
    const groupId = readSub('surroundings', uuid)?.group?.uuid ?? parent?.id;
    dispatch(['handle-asset-delete-success', { response, groupId, id, uuid }]);
  });
  if (!isDeleted) mark(false);
}
