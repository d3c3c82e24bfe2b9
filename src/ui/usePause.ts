import { useEffect, useEffectEvent, useState } from 'react';

/** Hands on only the last of several values: once no other followed for a while. Leaving drops what waits. */
export function usePause<T>(ms: number, handOn: (value: T) => void) {
  const [waiting, setWaiting] = useState<{ value: T } | null>(null);
  const run = useEffectEvent(handOn);
  useEffect(() => {
    if (!waiting) return;
    const timer = setTimeout(() => {
      setWaiting(null);
      run(waiting.value);
    }, ms);
    return () => clearTimeout(timer);
  }, [waiting, ms]);

  return {
    later: (value: T) => setWaiting({ value }),
    cancel: () => setWaiting(null),
    now: () => {
      setWaiting(null);
      if (waiting) handOn(waiting.value);
    },
  };
}
