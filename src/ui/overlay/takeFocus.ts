import { AccessibilityInfo, type View } from 'react-native';

/** Moves the screen reader to this view. */
export const takeFocus = (view: View): void => AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
