import { useEffect, useState } from 'react';

/**
 * Returns props for a `View` that ignores all taps for the first 300 ms. Otherwise the second tap of an
 * accidental double tap would land on what the first tap has opened. Only views from libraries need this
 * hook: a `Touchable` ignores such taps by itself.
 */
export function useDoubleTapGuard() {
  const [isNew, setNew] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setNew(false), 300);
    return () => clearTimeout(timer);
  }, []);
  // Without `collapsable`, phones would remove the view after the 300 ms, and attach its content to another view.
  return { pointerEvents: isNew ? 'none' : 'auto', collapsable: false } as const;
}
