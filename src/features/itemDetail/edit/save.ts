import { type Item, RequestFailure, runMutation, upload } from '@/backend';
import { addCrashBreadcrumb } from '@/device/crash';
import { resizeImageForUpload } from '@/device/pictures';
import { assetAlertStatus } from '@/features/items/status';
import { isEqual } from '@/lib/isEqual';
import { dispatch } from '@/store';
import type { ItemDraft } from './draft';

const textFields = ['nickname', 'tagName', 'manufacturerName', 'modelNumber', 'serialNumber'] as const;

/** Only what the user changed: the rest may have been corrected elsewhere since the form began. */
function changedFields(draft: ItemDraft, began: ItemDraft) {
  const texts: Partial<Pick<ItemDraft, (typeof textFields)[number]>> = {};
  for (const field of textFields) if (draft[field] !== began[field]) texts[field] = draft[field];
  const { groupId, transcriptionComment, manufactureDate } = draft;
  const { month, year } = manufactureDate;
  const isRedated = (month || year) && !isEqual(manufactureDate, began.manufactureDate);
  return {
    ...texts,
    ...(groupId !== began.groupId && { assetGroupId: groupId }),
    // A year alone is enough: the backend wants both.
    ...(isRedated && { manufactureDate: { month: month ?? 1, year } }),
    ...(transcriptionComment && { transcriptionComment }),
  };
}

interface Correction {
  draft: ItemDraft;
  /** What the form began with. */
  began: ItemDraft;
  /**
   * The user's answer to whether the brand or model was wrong, so that all that belongs to the product is looked
   * up anew, or only misspelt.
   */
  isOtherProduct?: boolean;
}

/** Saves the corrected item; what shows it follows. Fails with a `RequestFailure`. */
export async function saveItem(item: Item, { draft, began, isOtherProduct }: Correction): Promise<void> {
  const { photo } = draft;
  const nameplateLink = photo && (await upload(await resizeImageForUpload(photo.uri)));
  if (photo && !nameplateLink) throw new RequestFailure('unanswered', 'The photo was not uploaded.');

  const isRejected = assetAlertStatus(item) === 'status/rejected';
  const answer = await runMutation('mutation/asset-update', {
    id: item.id,
    ...changedFields(draft, began),
    ...(nameplateLink && { nameplateLink }),
    ...(isOtherProduct !== undefined && { requestTranscription: isRejected || isOtherProduct }),
  });
  dispatch(['asset-saved', item, answer]);
  addCrashBreadcrumb({ message: 'Updated item', data: { asset: draft } });
}
