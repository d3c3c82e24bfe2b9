/*
 * Sets one timer of nine seconds on mount, which the returned function, an unmount or a covering
 * screen clears. Whether there are suggestions and the list is still near the top is checked only
 * when it fires.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { useIsScreenInFront } from '@/routes';
import type { HomeScreenRow } from './rows';
import type { HomeScroll } from './useHomeScroll';

/** Scrolls to the suggested items if the user does nothing for a while. Returns a function to cancel this. */
export function useIdleScrollToSuggestions(
  scroll: HomeScroll,
  rows: readonly HomeScreenRow[],
  scrollTo: (key: string) => void,
) {
  const isInFront = useIsScreenInFront();
  // An effect event, so the timer set on mount still sees the rows of the latest render.
  const show = useEffectEvent(() => {
    const hasSuggestions = rows.some(row => row.type === 'suggested-items' && !!row.items?.length);
    if (hasSuggestions && scroll.offset.get() < 20) scrollTo('suggested-items');
  });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const cancel = () => clearTimeout(timer.current);
  useEffect(() => {
    timer.current = setTimeout(() => show(), 9000);
    return () => clearTimeout(timer.current);
  }, []);
  useEffect(() => {
    // Coming back to the front does not start the timer again.
    if (!isInFront) clearTimeout(timer.current);
  }, [isInFront]);
  return cancel;
}
