/*
 * Loops a one-second animation in which a bar moves through a track that clips whatever lies
 * outside it.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { type CSSAnimationKeyframes, type CSSAnimationProperties } from 'react-native-reanimated';
import type { LayoutStyle } from './layout';
import { colors } from './theme';

/** For loading times of unknown length: a short bar grows, slides off to the right and starts again. */
export const LoadingBar = ({ style }: { style?: LayoutStyle }) => (
  <View style={[styles.track, style]} role="progressbar">
    <Animated.View style={[styles.sliver, sliding]} />
  </View>
);

/**
 * The shift comes before the scale, so its distance is in unscaled points.
 */
const at = (translateX: number, scaleX: number) => ({ transform: [{ translateX }, { scaleX }] });
/**
 * The bar creeps 64 points while growing to 80% of the track's width, then travels 352 points
 * while shrinking, both in half a second.
 */
const slide: CSSAnimationKeyframes = {
  '0%': at(-192, 0.0001),
  '50%': at(-128, 0.8),
  '100%': at(224, 0.0001),
};
const sliding: CSSAnimationProperties = {
  animationName: slide,
  animationDuration: '1s',
  animationTimingFunction: 'linear',
  animationIterationCount: 'infinite',
};

const styles = StyleSheet.create({
  track: { height: 3, overflow: 'hidden' },
  sliver: {
    height: 3,
    borderRadius: 2,
    backgroundColor: colors.loading,
  },
});
