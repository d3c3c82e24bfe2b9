import { StyleSheet, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useDerivedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { colors } from '@/ui';

/**
 * One dot for each page of a carousel. The filled dot marks the active page, and stretches while it moves.
 */
export function PageDots({ count, active }: { count: number; active: number }) {
  const left = useDerivedValue(() => withTiming(4 + step * active, { duration: 300 }), [active]);
  const stretch = useDerivedValue(() => {
    // The dependency list `[active]` below makes the animation run again for each page. `void active` has no
    // effect: it only shows that this dependency is intended.
    void active;
    return withSequence(withTiming(2, { duration: 150 }), withTiming(1, { duration: 150 }));
  }, [active]);
  const moving = useAnimatedStyle(() => ({
    left: left.get(),
    transform: [{ scaleX: stretch.get() }],
  }));
  return (
    <View style={styles.row}>
      {Array.from({ length: count }, (_, index) => (
        <View key={index} style={styles.dot} />
      ))}
      <Animated.View style={[styles.activeDot, moving]} />
    </View>
  );
}

/** The distance from one dot to the next, in points. */
const step = 18;
const circle = { width: 10, height: 10, borderRadius: 5 };
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignSelf: 'center' },
  dot: { ...circle, marginHorizontal: 4, borderWidth: 1, borderColor: colors.outline },
  activeDot: { ...circle, position: 'absolute', top: 0, backgroundColor: colors.outline },
});
