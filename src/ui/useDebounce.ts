import { useEffect, useEffectEvent, useState } from 'react';

/**
 * Calls `callback` with the latest value once no newer value has come for `ms` milliseconds. If the component
 * unmounts before that, `callback` is not called.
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
