import { StyleSheet, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useDerivedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { colors } from '@/ui';

/** The pages of a carousel; the filled dot stretches on its way to the next one. */
export function PageDots({ count, active }: { count: number; active: number }) {
  const left = useDerivedValue(() => withTiming(4 + step * active, { duration: 300 }), [active]);
  const stretch = useDerivedValue(() => {
    // Runs again for each page.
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

/** From dot to dot. */
const step = 18;
const circle = { width: 10, height: 10, borderRadius: 5 };
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignSelf: 'center' },
  dot: { ...circle, marginHorizontal: 4, borderWidth: 1, borderColor: colors.outline },
  activeDot: { ...circle, position: 'absolute', top: 0, backgroundColor: colors.outline },
});
