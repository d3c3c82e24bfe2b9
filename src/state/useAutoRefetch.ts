import { useEffect, useEffectEvent } from 'react';
import { dispatch, getState, useSub } from '@/store';
import { type RequestKey, slotName } from './index';
import { useAnswer } from './shared';
import { hasFailedWithoutAnswer, markSlotShown, refetchInBackground } from './shownSlots';

/**
 * Asks again for what a screen shows: after the app was away for long, and after a change without an answer. While the
 * screen is open, a question without an answer is repeated until one comes (`requests.ts`).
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
    // An earlier visit may have left it without an answer. By then the screen's own question is under way.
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
    // Or the next return would be no news.
    dispatch(['content-updated']);
  }, [isOutdated]);
}
