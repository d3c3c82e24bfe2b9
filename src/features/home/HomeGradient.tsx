/*
 * Draws the gradient behind the home screen and lends the same gradient to other parts of the
 * header. The height comes from the shared value `headerHeight`, so the gradient follows the
 * measured header without a React render.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { absoluteFillStyle, colors, EditionGradient } from '@/ui';
import type { HomeScroll } from './useHomeScroll';

/**
 * The background of the list: a gradient as high as the header, and the same gradient upside down below it.
 */
export const HomeBackground = ({ scroll }: { scroll: HomeScroll }) => (
  <View style={styles.background}>
    <HeaderGradient scroll={scroll} />
    <HeaderGradient scroll={scroll} isMirrored />
  </View>
);

export function HeaderGradient({ scroll, isMirrored }: { scroll: HomeScroll; isMirrored?: boolean }) {
  const { top } = useSafeAreaInsets();
  const { headerHeight } = scroll;
  // With a top inset of 50 and a header of 300, one gradient is 350 high, and the pair in
  // `HomeBackground` covers 700.
  const asHeader = useAnimatedStyle(() => ({ height: top + headerHeight.get() }));
  return (
    <Animated.View style={asHeader}>
      <EditionGradient isMirrored={isMirrored} style={absoluteFillStyle} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  background: { ...absoluteFillStyle, backgroundColor: colors.surface, overflow: 'hidden' },
});
