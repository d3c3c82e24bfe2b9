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
  /** Read out on phones where what it shows does not tell what it does. */
  spokenLabel?: string;
  role?: AccessibilityRole & Role;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<View>;
}

/** Whatever can be tapped: dims while it is pressed. */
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
 * Many people tap everything twice. When the first tap has changed the screen, the second one would press
 * whatever stands there now.
 */
function isAccidentalDoubleTap(event: GestureResponderEvent | undefined, id: string): boolean {
  const { pageX: x = 0, pageY: y = 0, detail = 0 } = (event?.nativeEvent ?? {}) as Partial<MouseEvent>;
  const previousPress = lastPress;
  lastPress = { id, time: Date.now(), x, y };
  if (previousPress.id === id) return false;
  // Browsers count the clicks themselves. Presses by a screen reader have no place.
  if (Platform.OS === 'web') return detail > 1;
  return (
    x > 0 &&
    lastPress.time - previousPress.time < 300 &&
    Math.hypot(x - previousPress.x, y - previousPress.y) < 20
  );
}
