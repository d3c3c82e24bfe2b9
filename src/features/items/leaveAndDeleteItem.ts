import { type Item, isRecordDeleted, runMutation } from '@/backend';
import { replaceSteps } from '@/routes';
import { ignoreNotFound } from '@/state/deletions';
import { saveInQueue } from '@/state/saves';
import { setFlag } from '@/state/shared';
import { dispatch, readSub } from '@/store';
import { saveQueueOfItem } from './fetchLatestItem';
import { assetDisplayName } from './names';

/** Whether the user has asked for its deletion. */
export const isBeingDeleted = ({ uuid }: Pick<Item, 'uuid'>) =>
  readSub('toggled', ['assetEditDeleteInProgress', uuid]) === true;

/**
 * Leads to the item's group at once. There the item goes, after what is still being saved of it, or the user is told why
 * it stays.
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
    // It may have moved while this waited.
    const groupId = readSub('surroundings', uuid)?.group?.uuid ?? parent?.id;
    dispatch(['handle-asset-delete-success', { response, groupId, id, uuid }]);
  });
  if (!isDeleted) mark(false);
}
