import { type Item, RequestFailure, upload, type VariablesFor } from '@/backend';
import { addCrashBreadcrumb } from '@/device/crash';
import { resizeImageForUpload } from '@/device/pictures';
import { assetAlertStatus } from '@/features/items/status';
import { openGroupIn } from '@/state/household';
import { request } from '@/state/requests';
import { dispatch, getState } from '@/store';
import type { ItemDraft } from './draft';

type TextField = 'nickname' | 'tagName' | 'manufacturerName' | 'modelNumber' | 'serialNumber';

/**
 * Saves the corrected item; what shows it follows. `isOtherProduct` is the user's answer to whether the brand or
 * model was wrong, so that all that belongs to the product is looked up anew, or only misspelt. Fails with a
 * `RequestFailure`.
 */
export async function saveItem(item: Item, draft: ItemDraft, isOtherProduct?: boolean): Promise<void> {
  const { photo, groupId, transcriptionComment, manufactureDate } = draft;
  const nameplateLink = photo ? await upload(await resizeImageForUpload(photo.uri)) : null;
  if (photo && !nameplateLink) throw new RequestFailure('unanswered', 'The photo was not uploaded.');

  const { month, year } = manufactureDate;
  const isRejected = assetAlertStatus(item) === 'status/rejected';
  /** What was never known stays unknown; an empty text would count as a correction. */
  const textOf = (field: TextField) => draft[field] || (item[field] ? '' : item[field]);
  await update({
    id: item.id,
    nickname: textOf('nickname'),
    tagName: textOf('tagName'),
    manufacturerName: textOf('manufacturerName'),
    modelNumber: textOf('modelNumber'),
    serialNumber: textOf('serialNumber'),
    assetGroupId: groupId,
    nameplateLink,
    // A year alone is enough: the backend wants both.
    ...((month || year) && { manufactureDate: { month: month ?? 1, year } }),
    ...(transcriptionComment && { transcriptionComment }),
    ...(isOtherProduct !== undefined && { requestTranscription: isRejected || isOtherProduct }),
  });

  dispatch(['get-asset', { id: item.uuid }]);
  dispatch(['get-asset-groups']);
  for (const group of new Set([item.parent?.id, groupId]))
    if (group && openGroupIn(getState(), group)) dispatch(['get-asset-group', { id: group }]);
  addCrashBreadcrumb({ message: 'Updated item', data: { asset: draft } });
}

/** As an event, so that the header tells that something is under way. */
const update = (variables: VariablesFor<'mutation/asset-update'>) =>
  new Promise<void>((resolve, reject) =>
    dispatch(
      request('mutation/asset-update', {
        key: 'asset-update',
        variables,
        success: () => resolve(),
        error: reject,
      }),
    ),
  );
