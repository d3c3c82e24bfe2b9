import type { Ref } from 'react';
import {
  type StyleProp,
  TouchableOpacity,
  type TouchableOpacityProps,
  type View,
  type ViewStyle,
} from 'react-native';

export interface TouchableProps extends Omit<TouchableOpacityProps, 'onPress' | 'style'> {
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<View>;
}

/** Whatever can be tapped: dims while it is pressed. */
export function Touchable({ onPress, ...props }: TouchableProps) {
  return (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={0.6}
      {...props}
      onPress={onPress && (() => onPress())}
    />
  );
}
