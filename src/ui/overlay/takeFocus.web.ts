import type { View } from 'react-native';

/** Moves the focus and the screen reader to this view, unless the focus is already inside it. */
export function takeFocus(view: View): void {
  const element = view as unknown as HTMLElement;
  if (element.contains(document.activeElement)) return;
  element.tabIndex = -1;
  // The view is not a control, so it shows no frame for the focus.
  element.style.outline = 'none';
  element.focus({ preventScroll: true });
}
