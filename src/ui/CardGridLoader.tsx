import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import { colors, isTablet, tabletGridItemSizing } from './theme';

export interface CardGridLoaderProps {
  cardHeight: number;
  horizontalSpacing?: number;
  style?: StyleProp<ViewStyle>;
}

/** Grey cards that stand for those to come. */
export function CardGridLoader({ cardHeight, horizontalSpacing = 0, style }: CardGridLoaderProps) {
  const { itemWidth } = tabletGridItemSizing(useWindowDimensions().width, horizontalSpacing);
  return (
    <View style={[styles.grid, style, { marginHorizontal: horizontalSpacing }]} aria-busy>
      {Array.from({ length: isTablet ? 24 : 12 }, (_, index) => (
        <View
          key={index}
          style={[styles.cell, { height: cardHeight, width: isTablet ? itemWidth - 5 : '33.3%' }]}
        >
          <Animated.View style={[styles.card, breathing]} />
        </View>
      ))}
    </View>
  );
}

const breathing: CSSAnimationProperties = {
  animationName: { from: { opacity: 1 }, to: { opacity: 0.5 } },
  animationDuration: '0.8s',
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
  animationTimingFunction: 'ease-in-out',
};

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { padding: 5 },
  card: { flex: 1, borderRadius: 5, backgroundColor: colors.hairline },
});
