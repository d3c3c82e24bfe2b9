import { useEffect, useEffectEvent } from 'react';
import { dispatch, getState, useSub } from '@/store';
import { type RequestKey, slotName } from './index';
import { useAnswer } from './shared';
import { hasFailedWithoutAnswer, markSlotShown, refetchInBackground } from './shownSlots';

/**
 * Loads the data of an open screen again: when the app returns after a long absence, and
 * after a mutation that got no answer. Queries without an answer are also repeated while the
 * screen is open (see `requests.ts`).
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
    // If the last query got no answer, load the data again, but let the screen start its own query first.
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
