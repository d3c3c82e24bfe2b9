import { StyleSheet, View } from 'react-native';
import Animated, { Extrapolation, interpolate, useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { navigateToRoute } from '@/routes';
import { useSub } from '@/store';
import { colors, RowArrow, Text, Touchable } from '@/ui';
import { HeaderGradient } from './HomeGradient';
import type { HomeScroll } from './useHomeScroll';

/** The height of the header bar, which lies over the top of the list. */
export const stripHeight = 40;
export const updatesRowHeight = 46;

/**
 * Stays at the top of the list once the large header has scrolled away. Its upper part is the background of
 * the header bar. Below, a row opens the list of updates if some are unread.
 */
export function UpdatesBanner({ scroll }: { scroll: HomeScroll }) {
  const count = useSub('notifications-count');
  return (
    <View pointerEvents="box-none">
      <View pointerEvents="none" style={styles.strip}>
        <GradientStrip scroll={scroll} />
      </View>
      {count > 0 && (
        <Touchable onPress={() => navigateToRoute('updates-list')} style={styles.row}>
          <Text style={styles.text}>New updates since your last visit</Text>
          <View style={styles.badge}>
            <Text kind="probaSemiboldText" size={13} color={colors.surface}>
              {count > 99 ? '99+' : count}
            </Text>
          </View>
          <RowArrow />
        </Touchable>
      )}
    </View>
  );
}

function GradientStrip({ scroll }: { scroll: HomeScroll }) {
  const { top } = useSafeAreaInsets();
  const { offset, headerHeight } = scroll;
  const growing = useAnimatedStyle(() => {
    const height = headerHeight.get();
    const input = [0, 0.6 * height, height];
    return {
      height: interpolate(offset.get(), input, [0, stripHeight / 2, stripHeight], Extrapolation.CLAMP),
      opacity: height > 0 && offset.get() >= height - 1 ? 1 : 0,
    };
  });
  return (
    <Animated.View style={[styles.clip, growing]}>
      <View style={{ marginTop: -top }}>
        <HeaderGradient scroll={scroll} />
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  strip: { height: stripHeight },
  clip: { overflow: 'hidden' },
  row: {
    height: updatesRowHeight,
    paddingHorizontal: 15,
    gap: 10,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: colors.hairline,
    borderBottomWidth: 2,
    borderColor: colors.outline,
  },
  text: { flex: 1 },
  badge: {
    minWidth: 25,
    height: 25,
    borderRadius: 12.5,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.error,
  },
});
