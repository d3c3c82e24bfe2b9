import { type Item, runMutation, withUploadTimeout } from '@/backend';
import { addCrashBreadcrumb } from '@/device/crash';
import { uploadPhoto } from '@/features/files/uploadFile';
import { fetchLatestItem } from '@/features/items/fetchLatestItem';
import { assetAlertStatus } from '@/features/items/status';
import { trimmed } from '@/lib/text';
import { dispatch } from '@/store';
import { draftOf, type ItemDraft } from './draft';

/** Only the fields that the user changed: another member may have corrected the others in the meantime. */
function changedFields(item: Item, changes: Partial<ItemDraft>) {
  const { groupId, transcriptionComment, manufactureMonth, manufactureYear, photo, ...texts } = changes;
  const { manufactureMonth: month, manufactureYear: year } = { ...draftOf(item), ...changes };
  const isDateChanged = 'manufactureMonth' in changes || 'manufactureYear' in changes;
  return {
    ...texts,
    ...(groupId && { assetGroupId: groupId }),
    // The backend accepts only a date with both month and year. The form asks the user to complete or clear a
    // date that lacks one of them.
    ...(isDateChanged && month && year && { manufactureDate: { month, year } }),
    ...(transcriptionComment && { transcriptionComment }),
  };
}

/**
 * Saves the user's changes to an item, and updates whatever shows the item. Fails with a `RequestFailure`.
 *
 * `looksUpProduct` is set only if the brand or model has changed. True looks up the manuals, parts and
 * recalls of the new product. False keeps the present ones, since the user only corrected a typo. But if the
 * item's label could not be read, the product is looked up in both cases.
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
