import { useEffect, useEffectEvent } from 'react';
import { dispatch, getState, useSub } from '@/store';
import { type RequestKey, slotName } from './index';
import { useAnswer } from './shared';
import { hasFailedWithoutAnswer, markSlotShown, refetchInBackground } from './shownSlots';

/**
 * Loads the data of a screen again in three cases:
 * - The user returns to the app after a long absence.
 * - A mutation got no answer, so nobody knows whether it has changed the data.
 * - The screen opens, and the last query for its data got no answer.
 *
 * If a query gets no answer while the screen is open, `requests.ts` repeats the query.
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
    // When the screen opens, it may load its data itself. Check only after that, so that the data is not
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
    // Clear the flag `contentOutdated`, so that the next long absence can set it again.
    dispatch(['content-updated']);
  }, [isOutdated]);
}
