/*
 * Draws the same row of stars twice, a pale one and a dark one on top, whose container is cut to
 * the rating: 3.5 gives 3.5 * 10 + 3 * 1 = 38, which is three stars with their gaps and half of
 * the fourth.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { colors } from '@/ui';

const size = 10;
const gap = 1;
/**
 * There are only four gaps between five stars: 5 * 10 + 4 * 1 = 54.
 */
const width = 5 * size + 4 * gap;
const star = 'l1.4 3.2 3.6 .4-2.7 2.4 .8 3.6-3.1-1.9-3.1 1.9 .8-3.6-2.7-2.4 3.6-.4z';
/**
 * Each star is drawn from its top tip, hence the half size added to x: the third one starts at 2 *
 * 11 + 5 = 27.
 */
const fiveStars = [0, 1, 2, 3, 4].map(index => `M${index * (size + gap) + size / 2} 0${star}`).join('');

/** Five stars, filled up to the rating. Decorative: the number is shown next to them. */
export const Stars = ({ rating }: { rating: number }) => (
  <View aria-hidden>
    <Row color={colors.outline} />
    <View style={[styles.filled, { width: rating * size + Math.floor(rating) * gap }]}>
      <Row color="#181D1F" />
    </View>
  </View>
);

const Row = ({ color }: { color: string }) => (
  <Svg width={width} height={size}>
    <Path d={fiveStars} fill={color} />
  </Svg>
);

/**
 * Taking the dark row out of the layout puts it over the pale one, and the hidden overflow cuts it
 * off.
 */
const styles = StyleSheet.create({ filled: { position: 'absolute', overflow: 'hidden' } });
