import { useEffect, useEffectEvent } from 'react';
import { type RequestKey, slotName } from './index';
import { useAnswer } from './shared';
import { isStillLoading } from './shownSlots';
import { useAutoRefetch } from './useAutoRefetch';

/**
 * Returns the data that a screen shows. Calls `load` if the data is missing or outdated. If there is no data
 * and `isLoading` is false, loading has failed.
 *
 * With `refetchOnOpen`, `load` is also called each time the screen opens. Until the new data comes, the
 * screen shows the earlier data.
 */
export function useLoaded<const K extends RequestKey>(
  key: K,
  load: () => void,
  { refetchOnOpen = false } = {},
) {
  const slot = useAnswer(key);
  useAutoRefetch(key, load);
  const loadIfMissing = useEffectEvent((_slot: string) => {
    if (refetchOnOpen || (!slot?.data && !slot?.loading)) load();
  });
  const name = slotName(key);
  useEffect(() => loadIfMissing(name), [name]);
  return { data: slot?.data, isLoading: isStillLoading(slot) };
}
