import type { View } from 'react-native';

/** The Tab key and the screen reader go on at this view, unless they are in it already. */
export function takeFocus(view: View): void {
  const element = view as unknown as HTMLElement;
  if (element.contains(document.activeElement)) return;
  element.tabIndex = -1;
  // It is no control, so it shows no frame.
  element.style.outline = 'none';
  element.focus({ preventScroll: true });
}
