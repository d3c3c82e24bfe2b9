/*
 * Lets the user dismiss a suggested item. A dialog comes first, and only its Skip button sends the
 * request, whose success then reloads the groups.
 */
import { captureException } from '@/device/crash';
import type { AddFlow } from '@/routes';
import { groupDetailsIn } from '@/state/household';
import { request } from '@/state/requests';
import { showRequestFailure } from '@/state/showRequestFailure';
import { dispatch, getState } from '@/store';

/** Asks the user to confirm, then tells the backend to stop suggesting the item. */
export function confirmAndSkipSuggestedAsset({ tagName, parentId, suggestedUuid }: AddFlow): void {
  // The request needs both uuids, so without either one not even the dialog appears.
  if (!parentId || !suggestedUuid) return;
  const skip = () =>
    dispatch(
      request('mutation/ignore-suggested-asset', {
        key: 'ignore-suggested-asset',
        isSave: true,
        variables: { groupId: parentId, assetId: suggestedUuid },
        retry: 2,
        maxRetries: 5,
        success: () => {
          dispatch(['get-asset-groups']);
          // The group's own details are reloaded only if the store already has them; the list of
          // groups is reloaded in either case.
          if (groupDetailsIn(getState(), parentId)) dispatch(['get-asset-group', { id: parentId }]);
        },
        error: failure => {
          captureException(failure);
          showRequestFailure(`${tagName} was not skipped.`)(failure);
        },
      }),
    );
  dispatch([
    'modal',
    {
      message: `Are you sure you want to skip adding ${tagName}?`,
      action: { title: 'Skip', handler: skip },
    },
  ]);
}
