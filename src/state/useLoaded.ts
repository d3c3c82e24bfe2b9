import { useEffect, useEffectEvent } from 'react';
import { type RequestKey, slotName } from './index';
import { useAnswer } from './shared';
import { isStillLoading } from './shownSlots';
import { useAutoRefetch } from './useAutoRefetch';

/**
 * The answer that a screen is there to show. `load` asks for it where it is missing, as for a screen opened by
 * its address, and again when it has grown old. Without data and not loading, it could not be loaded.
 * With `refetchOnOpen` every visit asks, and shows what is there meanwhile.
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
