import { useEffect, useEffectEvent } from 'react';
import { type RequestKey, slotName } from './index';
import { useAnswer } from './shared';
import { isAwaited } from './shown';
import { useFreshAnswer } from './useFreshAnswer';

/**
 * The answer that a screen is there to show. `load` asks for it where it is missing, as for a screen opened by
 * its address, and again when it has grown old. Without data and not loading, it could not be loaded.
 * With `isAskedAnew` every visit asks, and shows what is there meanwhile.
 */
export function useLoaded<const K extends RequestKey>(
  key: K,
  load: () => void,
  { isAskedAnew = false } = {},
) {
  const slot = useAnswer(key);
  useFreshAnswer(key, load);
  const loadIfMissing = useEffectEvent((_slot: string) => {
    if (isAskedAnew || (!slot?.data && !slot?.loading)) load();
  });
  const name = slotName(key);
  useEffect(() => loadIfMissing(name), [name]);
  return { data: slot?.data, isLoading: isAwaited(slot) };
}
