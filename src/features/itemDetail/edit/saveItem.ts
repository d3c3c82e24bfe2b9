import { type Item, runMutation, withUploadTimeout } from '@/backend';
import { addCrashBreadcrumb } from '@/device/crash';
import { uploadPhoto } from '@/features/files/uploadFile';
import { fetchLatestItem } from '@/features/items/fetchLatestItem';
import { assetAlertStatus } from '@/features/items/status';
import { trimmed } from '@/lib/text';
import { dispatch } from '@/store';
import { draftOf, type ItemDraft } from './draft';

/** Only what the user typed or chose: the rest may have been corrected elsewhere since the form began. */
function changedFields(item: Item, changes: Partial<ItemDraft>) {
  const { groupId, transcriptionComment, manufactureMonth, manufactureYear, photo, ...texts } = changes;
  const { manufactureMonth: month, manufactureYear: year } = { ...draftOf(item), ...changes };
  const isDateChanged = 'manufactureMonth' in changes || 'manufactureYear' in changes;
  return {
    ...texts,
    ...(groupId && { assetGroupId: groupId }),
    // The backend takes no half date. The form asks for the other half, or forgets the first.
    ...(isDateChanged && month && year && { manufactureDate: { month, year } }),
    ...(transcriptionComment && { transcriptionComment }),
  };
}

/**
 * Saves the corrected item; what shows it follows. Fails with a `RequestFailure`.
 *
 * `isToBeLookedUp` comes with another brand or model: whether to look up anew all that belongs to the product, or only
 * a typo was corrected.
 */
export async function saveItem(
  shown: Item,
  changes: Partial<ItemDraft>,
  looksUpProduct?: boolean,
): Promise<void> {
  const { photo } = changes;
  const nameplateLink = photo && (await withUploadTimeout(uploadPhoto(photo)));

  const item = await fetchLatestItem(shown);
  const isRejected = assetAlertStatus(item) === 'status/rejected';
  const answer = await runMutation('mutation/asset-update', {
    id: item.uuid,
    ...changedFields(item, trimmed(changes)),
    ...(nameplateLink && { nameplateLink }),
    ...(looksUpProduct !== undefined && { requestTranscription: isRejected || looksUpProduct }),
  });
  dispatch(['asset-saved', item, answer]);
  addCrashBreadcrumb({ message: 'Updated item', data: { asset: changes } });
}
