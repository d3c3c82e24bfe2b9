import type { Notification } from '@/backend';
import { deletedMessage } from '@/state/deletions';
import { request } from '@/state/requests';
import { dispatch, getState } from '@/store';
import { destinationOf, kindOf } from './feed';

/**
 * Opens the screen that an update leads to, and marks the update as read in the background. If that fails,
 * the update just stays unread.
 */
export function openUpdate(update: Notification): void {
  const { id, isRead } = update;
  if (!isRead)
    dispatch(
      request('mutation/set-notification-read', {
        key: 'set-notification-read',
        variables: { ids: [id] },
        isQuiet: true,
        success: () => dispatch(['update-notifications', { id }]),
      }),
    );
  const destination = destinationOf(getState(), update);
  if (destination) dispatch(['navigate-to', ...destination]);
  else if (kindOf(update)?.opens) dispatch(['modal', deletedMessage('The subject of this update')]);
}
