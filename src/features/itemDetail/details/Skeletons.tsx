/*
 * Draws grey bars in place of details that are still loading. The title placeholder takes up space
 * in the layout, while the one for the identity box lies over its parent and lets touches through.
 * The widths of its bars also serve as React keys, so they must differ.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { FadeOut } from 'react-native-reanimated';
import { absoluteFillStyle, colors } from '@/ui';

export const TitleSkeleton = () => (
  <View style={styles.title}>
    <View style={[styles.bar, styles.name]} />
    <View style={[styles.bar, styles.pencil]} />
  </View>
);

/** A placeholder that covers the item's brand, model and other details. Fades out once the item is loaded. */
export const IdentitySkeleton = () => (
  <Animated.View exiting={FadeOut.duration(1000)} pointerEvents="none" style={styles.cover}>
    {(['60%', '30%', '40%', '100%'] as const).map(width => (
      <View key={width} style={[styles.bar, styles.line, { width }]} />
    ))}
  </Animated.View>
);

/**
 * `cover` needs its opaque background to hide the content beneath it.
 */
const styles = StyleSheet.create({
  bar: { backgroundColor: colors.hairline, borderRadius: 5 },
  title: { height: 30, flexDirection: 'row', gap: 40 },
  name: { flex: 1 },
  pencil: { width: 30 },
  cover: { ...absoluteFillStyle, padding: 15, gap: 35, backgroundColor: colors.ground, overflow: 'hidden' },
  line: { height: 20 },
});
