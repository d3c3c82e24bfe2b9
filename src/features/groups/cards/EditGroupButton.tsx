/*
 * Draws a pencil button that fades in while it slides 100 points from the right, and leaves the
 * action to its caller.
 */
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { type EntranceAnimation, hitSlopFor, Picture, Touchable, useEntranceAnimation } from '@/ui';

/** Slides in from the right. */
export const EditGroupButton = ({ onPress }: { onPress: () => void }) => (
  <Animated.View style={useEntranceAnimation(entering)}>
    <Touchable
      accessibilityLabel="asset-edit-group"
      hitSlop={hitSlopFor(50, 30)}
      onPress={onPress}
      style={styles.button}
    >
      <Picture name="edit" />
    </Touchable>
  </Animated.View>
);

/**
 * With 'backwards', the button already takes the transparent, shifted start values during the 100
 * ms delay. Without it, the button would show at its final place first and then jump.
 */
const entering: EntranceAnimation = {
  animationName: {
    from: { opacity: 0, transform: [{ translateX: 100 }] },
    to: { opacity: 1, transform: [{ translateX: 0 }] },
  },
  animationDelay: 100,
  animationDuration: 500,
  animationFillMode: 'backwards',
  animationTimingFunction: 'linear',
};

const styles = StyleSheet.create({ button: { paddingHorizontal: 15, paddingVertical: 5 } });
