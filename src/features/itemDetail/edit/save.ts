import { type Item, RequestFailure, runMutation, upload } from '@/backend';
import { addCrashBreadcrumb } from '@/device/crash';
import { resizeImageForUpload } from '@/device/pictures';
import { certainItem } from '@/features/items/certainItem';
import { assetAlertStatus } from '@/features/items/status';
import { trimmed } from '@/lib/text';
import { dispatch } from '@/store';
import { draftOf, type ItemDraft, withChanges } from './draft';

const textFields = ['nickname', 'tagName', 'manufacturerName', 'modelNumber', 'serialNumber'] as const;

/**
 * Only what the user typed or chose: the rest may have been corrected elsewhere since the form began. What was put
 * back counts too, as it may take back a change that got no answer.
 */
function changedFields(item: Item, changes: Partial<ItemDraft>) {
  const texts: Partial<Pick<ItemDraft, (typeof textFields)[number]>> = {};
  for (const field of textFields) if (changes[field] !== undefined) texts[field] = changes[field];
  const { groupId, transcriptionComment } = changes;
  const { month, year } = withChanges(draftOf(item), changes).manufactureDate;
  return {
    ...texts,
    ...(groupId && { assetGroupId: groupId }),
    // The backend takes no half date. The form asks for the other half, or forgets the first.
    ...(changes.manufactureDate && month && year && { manufactureDate: { month, year } }),
    ...(transcriptionComment && { transcriptionComment }),
  };
}

/**
 * Saves the corrected item; what shows it follows. Fails with a `RequestFailure`.
 *
 * `isOtherProduct` is the user's answer to whether the brand or model was wrong, so that all that belongs to the
 * product is looked up anew, or only misspelt.
 */
export async function saveItem(
  shown: Item,
  changes: Partial<ItemDraft>,
  isOtherProduct?: boolean,
): Promise<void> {
  const { photo } = changes;
  const nameplateLink = photo && (await upload(await resizeImageForUpload(photo.uri)));
  if (photo && !nameplateLink) throw new RequestFailure('unanswered', 'The photo was not uploaded.');

  const item = await certainItem(shown);
  const isRejected = assetAlertStatus(item) === 'status/rejected';
  const answer = await runMutation('mutation/asset-update', {
    id: item.id,
    ...changedFields(item, trimmed(changes)),
    ...(nameplateLink && { nameplateLink }),
    ...(isOtherProduct !== undefined && { requestTranscription: isRejected || isOtherProduct }),
  });
  dispatch(['asset-saved', item, answer]);
  addCrashBreadcrumb({ message: 'Updated item', data: { asset: changes } });
}
