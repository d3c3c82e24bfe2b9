import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import { CardGrid, type CardGridProps } from './CardCollections';
import { colors, defaultTileWidth, isTablet } from './theme';

export interface CardGridLoaderProps extends Pick<CardGridProps<object>, 'horizontalPadding'> {
  cardHeight: number;
}

/** Grey placeholders, exactly where the cards will be once they are loaded. */
export const CardGridLoader = ({ cardHeight, horizontalPadding }: CardGridLoaderProps) => (
  <SkeletonCards>
    <CardGrid
      collection={placeholders}
      rowStartIndex={0}
      horizontalPadding={horizontalPadding}
      card={(_, { style }) => <SkeletonCard height={cardHeight} style={style} />}
    />
  </SkeletonCards>
);

/**
 * Fades all its grey cards in and out with a single animation. An animation for each card would take too much
 * time while the app is busy loading data.
 */
export const SkeletonCards = ({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) => (
  <Animated.View aria-busy style={[style, breathing]}>
    {children}
  </Animated.View>
);

export const SkeletonCard = ({ height, style }: { height: number; style?: ViewStyle }) => (
  <View style={[styles.card, { height }, style]} />
);

const placeholders = Array.from({ length: isTablet ? 24 : 12 }, () => ({}));

const breathing: CSSAnimationProperties = {
  animationName: { from: { opacity: 1 }, to: { opacity: 0.5 } },
  animationDuration: '0.8s',
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
  animationTimingFunction: 'ease-in-out',
};

const styles = StyleSheet.create({
  card: { width: defaultTileWidth, marginBottom: 10, borderRadius: 5, backgroundColor: colors.hairline },
});
