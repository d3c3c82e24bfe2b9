import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import type { TextInput } from 'react-native';

/**
 * For the field that a screen begins with: it takes the focus once the screen has come. Who types already may be at a
 * button by then, whose tap this would end.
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
