import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { colors, SvgIcon } from '@/ui';

/**
 * The badges from left to right. At the end of their animation, they lie on top of each other and look like a
 * single dot. Its colour is that of the last badge, which covers the others.
 */
const badges = [
  { status: 'processing', color: '#9EE7EC', icon: 'processing-badge' },
  { status: 'rejected', color: '#FFD400', icon: 'rejected-badge' },
  { status: 'task-due', color: '#FFD400', icon: 'task-badge' },
  { status: 'warranty-exp', color: '#FFD400', icon: 'warranty-exp-badge' },
  { status: 'recalled', color: colors.alarm, icon: 'recalled-badge' },
] as const;
type Badge = (typeof badges)[number];
export type GroupStatuses = Record<Badge['status'], boolean>;

/**
 * Badges for whatever needs attention in a group. They pulse one after the other, then shrink and
 * move together into a single dot. If the user prefers reduced motion, the badges don't move.
 */
export function StatusBadgeRow({ statuses }: { statuses: GroupStatuses }) {
  const shown = badges.filter(({ status }) => statuses[status]);
  return (
    <View style={styles.row}>
      {shown.map((badge, index) => (
        <StatusBadge key={badge.status} {...badge} index={index} isLast={index === shown.length - 1} />
      ))}
    </View>
  );
}

const closesAt = 6000;
const shrinksAt = 6700;

function StatusBadge({ color, icon, index, isLast }: Badge & { index: number; isLast: boolean }) {
  const scale = useSharedValue(1);
  const opacity = useSharedValue(1);
  const marginRight = useSharedValue(isLast ? 0 : -6);
  const isStill = useReducedMotion();
  useEffect(() => {
    if (isStill) {
      marginRight.value = isLast ? 0 : -6;
      return;
    }
    const pulsesAt = 3000 + 500 * index;
    scale.value = withSequence(
      withTiming(1, { duration: 0 }),
      withDelay(pulsesAt, withTiming(1.25, { duration: 600 })),
      withTiming(1, { duration: 600 }),
      withDelay(shrinksAt - pulsesAt - 1200, withTiming(0.5)),
    );
    opacity.value = withSequence(withTiming(1, { duration: 0 }), withDelay(shrinksAt, withTiming(0)));
    marginRight.value = isLast
      ? 0
      : withSequence(withTiming(-6, { duration: 0 }), withDelay(closesAt, withTiming(-20)));
  }, [index, isLast, isStill, scale, opacity, marginRight]);

  const badgeStyle = useAnimatedStyle(() => ({
    marginRight: marginRight.value,
    transform: [{ scale: scale.value }],
  }));
  const iconStyle = useAnimatedStyle(() => ({ opacity: opacity.value }));
  return (
    <Animated.View style={[styles.badge, { backgroundColor: color }, badgeStyle]}>
      <Animated.View style={[styles.icon, iconStyle]}>
        <SvgIcon name={icon} width={30} height={30} />
      </Animated.View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  badge: { width: 20, height: 20, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
  // The icon is larger than this box, and overflows it evenly on all sides.
  icon: { width: 20, height: 20, alignItems: 'center', justifyContent: 'center' },
});
