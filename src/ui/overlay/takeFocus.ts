import { AccessibilityInfo, type View } from 'react-native';

/** The screen reader goes on at this view. */
export const takeFocus = (view: View): void => AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
