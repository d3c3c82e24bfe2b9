import { captureException } from '@/device/crash';
import type { AddFlow } from '@/routes';
import { openGroupIn } from '@/state/household';
import { request } from '@/state/requests';
import { dispatch, getState } from '@/store';

/** Asks, then tells the backend not to suggest the item any more. */
export function skipSuggestedAsset({ tagName, parentUuid, suggestedUuid }: AddFlow): void {
  if (!parentUuid || !suggestedUuid) return;
  const skip = () =>
    dispatch(
      request('mutation/ignore-suggested-asset', {
        key: 'ignore-suggested-asset',
        variables: { groupId: parentUuid, assetId: suggestedUuid },
        retry: 2,
        maxRetries: 5,
        success: () => {
          dispatch(['get-asset-groups']);
          if (openGroupIn(getState(), parentUuid)) dispatch(['get-asset-group', { id: parentUuid }]);
        },
        error: failure => captureException(failure),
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
