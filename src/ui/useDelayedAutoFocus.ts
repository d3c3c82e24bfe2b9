import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import type { TextInput } from 'react-native';

/**
 * Gives the focus to the first field of a screen once the screen has opened, unless the field has a text by
 * then. A user who has already typed may be tapping a button, and moving the focus would cancel that tap.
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
