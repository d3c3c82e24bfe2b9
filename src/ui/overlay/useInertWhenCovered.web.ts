import { type Ref, useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';

/**
 * Returns a ref for the view below a dialog. While that view is covered, the Tab key skips it. When the
 * dialog closes, the focus returns to where it was.
 */
export function useInertWhenCovered(isCovered: boolean): Ref<View> {
  const view = useRef<View>(null);
  const focused = useRef<Element>(null);
  useLayoutEffect(() => {
    const element = view.current as unknown as HTMLElement;
    if (isCovered) focused.current = document.activeElement;
    element.inert = isCovered;
    if (!isCovered && focused.current instanceof HTMLElement) focused.current.focus({ preventScroll: true });
  }, [isCovered]);
  return view;
}
