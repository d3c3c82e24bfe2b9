import { type Ref, useId } from 'react';
import {
  type AccessibilityRole,
  type GestureResponderEvent,
  Platform,
  type Role,
  type StyleProp,
  TouchableOpacity,
  type TouchableOpacityProps,
  type View,
  type ViewStyle,
} from 'react-native';
import { labelProps } from './labelProps';

export interface TouchableProps extends Omit<TouchableOpacityProps, 'onPress' | 'style' | 'role'> {
  onPress?: () => void;
  /** Read by the screen reader on phones. Needed if the content does not say what a tap does. */
  spokenLabel?: string;
  role?: AccessibilityRole & Role;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<View>;
}

/** The base of everything that can be tapped. It dims while it is pressed. */
export function Touchable({
  onPress,
  accessibilityLabel,
  spokenLabel,
  role = 'button',
  ...props
}: TouchableProps) {
  const id = useId();
  return (
    <TouchableOpacity
      accessibilityRole={role}
      activeOpacity={0.6}
      {...labelProps(accessibilityLabel, spokenLabel)}
      {...props}
      onPress={
        onPress &&
        (event => {
          if (!isAccidentalDoubleTap(event, id)) onPress();
        })
      }
    />
  );
}

let lastPress = { id: '', time: 0, x: 0, y: 0 };

/**
 * Many people tap everything twice. If the first tap opens another screen, the second tap would press
 * whatever is in the same spot there. So the second tap is ignored.
 */
function isAccidentalDoubleTap(event: GestureResponderEvent | undefined, id: string): boolean {
  const { pageX: x = 0, pageY: y = 0, detail = 0 } = (event?.nativeEvent ?? {}) as Partial<MouseEvent>;
  const previousPress = lastPress;
  lastPress = { id, time: Date.now(), x, y };
  if (previousPress.id === id) return false;
  // Browsers count the clicks of a double click themselves. On phones, a tap by a screen reader has no
  // position, and is never ignored.
  if (Platform.OS === 'web') return detail > 1;
  return (
    x > 0 &&
    lastPress.time - previousPress.time < 300 &&
    Math.hypot(x - previousPress.x, y - previousPress.y) < 20
  );
}
