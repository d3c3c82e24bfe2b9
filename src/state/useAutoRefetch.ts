import { useEffect, useEffectEvent } from 'react';
import { dispatch, getState, useSub } from '@/store';
import { type RequestKey, slotName } from './index';
import { useAnswer } from './shared';
import { hasFailedWithoutAnswer, markSlotShown, refetchInBackground } from './shownSlots';

/**
 * Loads the data of an open screen again in three cases:
 * - The user returns to the app after a long absence.
 * - A mutation got no answer, so nobody knows whether it has changed the data.
 * - The last query for the data got no answer. As long as the screen is open, `requests.ts` repeats the
 *   query.
 */
export function useAutoRefetch(key: RequestKey, refetch: () => void): void {
  const slot = slotName(key);
  const isOutdated = useSub('content-outdated');
  const isInvalidated = useAnswer(key)?.isInvalidated === true;
  const autoRefetch = useEffectEvent(() => refetchInBackground(slot, refetch));
  const refetchIfUnanswered = useEffectEvent(() => {
    if (hasFailedWithoutAnswer(getState().data.queries[slot])) autoRefetch();
  });
  useEffect(() => {
    const unmark = markSlotShown(slot);
    // When a screen opens, it may start a query by itself. The timer waits for that, so that the data is not
    // loaded twice.
    const timer = setTimeout(refetchIfUnanswered);
    return () => {
      clearTimeout(timer);
      unmark();
    };
  }, [slot]);
  useEffect(() => {
    if (isInvalidated) autoRefetch();
  }, [isInvalidated]);
  useEffect(() => {
    if (!isOutdated) return;
    autoRefetch();
    // Clear the flag: this effect only runs again when the flag changes.
    dispatch(['content-updated']);
  }, [isOutdated]);
}
