import { useEffect, useEffectEvent } from 'react';
import { dispatch, getState, useSub } from '@/store';
import { type RequestKey, slotName } from './index';
import { useAnswer } from './shared';
import { askByItself, isMissed, show } from './shown';

/**
 * Asks again for what a screen shows: after the app was away for long, and after a change without an answer. While the
 * screen is open, a question without an answer is repeated until one comes (`requests.ts`).
 */
export function useFreshAnswer(key: RequestKey, ask: () => void): void {
  const slot = slotName(key);
  const isOutdated = useSub('content-outdated');
  const isInDoubt = useAnswer(key)?.isInDoubt === true;
  const askAgain = useEffectEvent(() => askByItself(slot, ask));
  const askIfMissed = useEffectEvent(() => {
    if (isMissed(getState().data.queries[slot])) askAgain();
  });
  useEffect(() => {
    const hide = show(slot);
    // An earlier visit may have left it without an answer. By then the screen's own question is under way.
    const timer = setTimeout(askIfMissed);
    return () => {
      clearTimeout(timer);
      hide();
    };
  }, [slot]);
  useEffect(() => {
    if (isInDoubt) askAgain();
  }, [isInDoubt]);
  useEffect(() => {
    if (!isOutdated) return;
    askAgain();
    // Or the next return would be no news.
    dispatch(['content-updated']);
  }, [isOutdated]);
}
