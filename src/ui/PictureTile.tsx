/*
 * Lays out a tappable card with a flexible picture area, a short divider and a one-line title.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { colors, tileCardStyle } from './theme';

export interface PictureTileProps {
  title?: string | null;
  /** The picture. */
  children: ReactNode;
  onPress?: () => void;
  accessibilityLabel?: string;
  /**
   * Applied after the card's own style, so a caller can override its height or margin. Like the
   * other props not used here, `onPress` goes straight to `Touchable`.
   */
  style?: StyleProp<ViewStyle>;
}

/** A card for grids of files, tasks or providers: a picture above a title. */
export const PictureTile = ({ title, children, style, ...props }: PictureTileProps) => (
  <Touchable {...props} style={[styles.card, style]}>
    <View style={styles.picture}>{children}</View>
    <View style={styles.divider} />
    <Text kind="probaMediumText" size={10} numberOfLines={1} style={styles.title}>
      {title}
    </Text>
  </Touchable>
);

/**
 * The card's height is fixed at 94, and `picture` fills what the divider, title and padding leave.
 * `tileCardStyle` is spread first, so the values after it win.
 */
const styles = StyleSheet.create({
  card: {
    ...tileCardStyle,
    height: 94,
    flexShrink: 1,
    justifyContent: 'center',
    marginBottom: 10,
    paddingBottom: 10,
  },
  picture: { flex: 1, justifyContent: 'center' },
  divider: { width: 50, height: 1, backgroundColor: colors.hairline },
  title: { marginTop: 6.5, paddingHorizontal: 6 },
});
