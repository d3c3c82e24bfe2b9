/*
 * Returns a tap handler that passes read updates straight to `open` and sends a mutation first for
 * unread ones. A ref with the last tapped id and `useIfOnTop` together decide whether a late
 * answer may still navigate or report a failure.
 */
import { useRef } from 'react';
import type { Notification } from '@/backend';
import { useIfOnTop } from '@/routes';
import { goneText } from '@/state/gone';
import { request } from '@/state/requests';
import { tellFailure } from '@/state/tellFailure';
import { dispatch, getState } from '@/store';
import { destinationOf, kindOf } from './feed';

/** An unread update opens once the backend has marked it, if the user still waits for it then. */
export function useOpenUpdate(): (update: Notification) => void {
  const lastTapped = useRef<Notification['id']>(undefined);
  const ifOnTop = useIfOnTop();

  return update => {
    const { id, isRead } = update;
    lastTapped.current = id;
    if (isRead) return open(update);
    // If the user taps A and then B, the answer for A finds B's id in the ref and opens nothing.
    const ifAwaited = (action: () => void) => {
      if (lastTapped.current === id) ifOnTop(action);
    };
    dispatch(
      request('mutation/set-notification-read', {
        key: 'set-notification-read',
        variables: { ids: [id] },
        success: () => {
          // This runs even if nobody waits any more, so the list still shows the entry as read.
          dispatch(['update-notifications', { id }]);
          ifAwaited(() => open(update));
        },
        error: failure => ifAwaited(() => tellFailure('The update could not be opened.')(failure)),
      }),
    );
  };
}

function open(update: Notification): void {
  const destination = destinationOf(getState(), update);
  if (destination) dispatch(['navigate-to', ...destination]);
  else if (kindOf(update)?.opens) dispatch(['modal', goneText('What this update is about')]);
}
