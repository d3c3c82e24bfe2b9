/*
 * Pins an add icon above the screen's content and passes presses to its owner.
 */
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SvgIcon } from './SvgIcon';
import { Touchable } from './Touchable';

interface FloatingAddButtonProps {
  onPress: () => void;
  accessibilityLabel?: string;
}

/** Lies over the lower right corner of a screen. */
export function FloatingAddButton(props: FloatingAddButtonProps) {
  // The larger value wins: an inset of 0 leaves a gap of 6 points, an inset of 34 lifts the button
  // by 34.
  const { bottom } = useSafeAreaInsets();
  return (
    <Touchable {...props} style={[styles.button, { bottom: Math.max(6, bottom) }]}>
      <SvgIcon name="additem-square-big" width={54} height={54} />
    </Touchable>
  );
}

const styles = StyleSheet.create({ button: { position: 'absolute', right: 20, zIndex: 1 } });
