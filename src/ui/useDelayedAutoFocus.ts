import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import type { TextInput } from 'react-native';

/**
 * Focuses the first field of a screen shortly after the screen has opened. If the field is not empty by then,
 * the focus stays where it is: the user may be tapping a button, and moving the focus would cancel that tap.
 */
export function useDelayedAutoFocus(text: string): RefObject<TextInput | null> {
  const input = useRef<TextInput>(null);
  const begin = useEffectEvent(() => !text && input.current?.focus());
  useEffect(() => {
    const timer = setTimeout(() => begin(), 500);
    return () => clearTimeout(timer);
  }, []);
  return input;
}
