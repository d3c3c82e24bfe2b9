import { useEffect, useState } from 'react';
import type { CSSAnimationProperties } from 'react-native-reanimated';

/** In milliseconds. */
export type EntranceAnimation = CSSAnimationProperties & {
  animationDelay: number;
  animationDuration: number;
};

/** Whose entrance was seen since the app started. */
const seen = new Set<string>();

/**
 * The style that brings a component in, until it has done so: browsers would play it again whenever a screen
 * that was covered comes back. What a list draws anew while it is scrolled needs an id for that.
 */
export function useEntranceAnimation(
  entrance: EntranceAnimation | undefined,
  id?: string,
): EntranceAnimation | undefined {
  const [isOver, setOver] = useState(() => id !== undefined && seen.has(id));
  const ms = entrance && entrance.animationDelay + entrance.animationDuration;
  useEffect(() => {
    if (ms === undefined) return;
    const timer = setTimeout(() => {
      setOver(true);
      if (id !== undefined) seen.add(id);
    }, ms);
    return () => clearTimeout(timer);
  }, [ms, id]);
  return isOver ? undefined : entrance;
}
