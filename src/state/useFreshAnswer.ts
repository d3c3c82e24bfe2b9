import { useEffect, useEffectEvent } from 'react';
import { RequestFailure } from '@/backend';
import { useSub } from '@/store';
import type { QuerySlot } from './index';

/**
 * Asks again for what a screen shows: after the app was away for long, after a change without an answer, and when the
 * connection is back that kept an answer away.
 */
export function useFreshAnswer(slot: QuerySlot | undefined, ask: () => void): void {
  const isOutdated = useSub('content-outdated');
  const isOnline = useSub('online?') === true;
  const isMissed = slot?.error instanceof RequestFailure && slot.error.isNoAnswer;
  const isOld = isOutdated || (isMissed && isOnline);
  // A doubt asks once more where age has asked in vain: only then is the question repeated until it is answered.
  const reason = slot?.isInDoubt ? 'doubt' : isOld ? 'age' : undefined;
  const askAgain = useEffectEvent(ask);
  useEffect(() => {
    if (reason) askAgain();
  }, [reason]);
}
