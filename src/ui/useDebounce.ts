import { useEffect, useEffectEvent, useState } from 'react';

/**
 * Calls back with the latest of several values, once no other has followed for `ms` milliseconds. When the
 * component unmounts, a value that is still waiting is dropped.
 */
export function useDebounce<T>(ms: number, callback: (value: T) => void) {
  const [waiting, setWaiting] = useState<{ value: T } | null>(null);
  const run = useEffectEvent(callback);
  useEffect(() => {
    if (!waiting) return;
    const timer = setTimeout(() => {
      setWaiting(null);
      run(waiting.value);
    }, ms);
    return () => clearTimeout(timer);
  }, [waiting, ms]);

  return {
    schedule: (value: T) => setWaiting({ value }),
    cancel: () => setWaiting(null),
    flush: () => {
      setWaiting(null);
      if (waiting) callback(waiting.value);
    },
  };
}
