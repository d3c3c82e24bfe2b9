import type { Notification } from '@/backend';
import { deletedMessage } from '@/state/deletions';
import { request } from '@/state/requests';
import { dispatch, getState } from '@/store';
import { destinationOf, kindOf } from './feed';

/**
 * Called when the user taps an entry of the UPDATES screen. Opens the screen that the entry leads to, and
 * marks the entry as read. If marking fails, the entry just stays unread.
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
