/*
 * Lays out a row with an optional left column, a stack of texts that takes the remaining width,
 * and an arrow. It handles no taps, so a caller that needs a button wraps it in a Touchable.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { borderBottomStyle, RowArrow } from '@/ui';

export const ArrowRow = ({ left, children }: { left?: ReactNode; children: ReactNode }) => (
  <View style={styles.row}>
    {left && <View style={styles.left}>{left}</View>}
    <View style={styles.texts}>{children}</View>
    <RowArrow tone="black" />
  </View>
);

const styles = StyleSheet.create({
  row: {
    ...borderBottomStyle,
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: 15,
    paddingHorizontal: 10,
    paddingVertical: 15,
  },
  left: { width: 56 },
  texts: { flex: 1, gap: 2, paddingRight: 8 },
});
