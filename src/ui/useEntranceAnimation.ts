import { useEffect, useState } from 'react';
import type { CSSAnimationProperties } from 'react-native-reanimated';

/** An animation whose delay and duration are in milliseconds. */
export type EntranceAnimation = CSSAnimationProperties & {
  animationDelay: number;
  animationDuration: number;
};

/** The ids of the components whose entrance animation has finished since the app started. */
const seen = new Set<string>();

/**
 * Returns the style that animates a component's entrance, and undefined after the animation. If the style
 * stayed, browsers would play the animation again whenever the user comes back to the screen.
 *
 * Pass an `id` for a component in a list. Scrolling can mount the component again, and the `id` keeps the
 * animation from playing again.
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
