import { type Ref, useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';

/** For the view below a dialog: the Tab key does not lead there, and the focus returns when the dialog closes. */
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
