/*
 * Renders a part as a row with a picture, one line of text and a cart icon. It holds no state and
 * leaves the tap to the caller's `onPress`.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors, Picture, RemoteImage, rowCardStyle, Text, Touchable } from '@/ui';

interface TaskPartCardProps {
  /**
   * Each field may be absent or null. The name is preferred, and the title is shown if the name is
   * missing or empty.
   */
  part: {
    name?: string | null;
    title?: string | null;
    primaryImage?: { link?: string | null } | null;
  };
  onPress?: () => void;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

/** A part that a task needs. The cart icon shows that a tap leads to a shop. */
export function TaskPartCard({ part, style, ...props }: TaskPartCardProps) {
  // A missing or empty link leads to the built-in picture.
  const link = part.primaryImage?.link;
  return (
    <Touchable {...props} style={[styles.row, style]}>
      <View style={styles.picture}>
        {link ? (
          <RemoteImage source={link} width={50} height={50} fit="cover" />
        ) : (
          <Picture name="card-part" size={50} />
        )}
      </View>
      <Text kind="probaMediumText" size={14} numberOfLines={1} style={styles.name}>
        {part.name || part.title}
      </Text>
      <View style={styles.cart}>
        <Picture name="add-to-cart-icon" size={22} />
      </View>
    </Touchable>
  );
}

/**
 * The border takes 1 from each side of the 52 square, which leaves exactly 50 for the image. The
 * caller's `style` comes after `row`, so it can override these values.
 */
const styles = StyleSheet.create({
  row: {
    ...rowCardStyle,
    flexBasis: 'auto',
    height: 63,
    marginBottom: 10,
    paddingLeft: 5,
    paddingRight: 13,
    gap: 10,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: colors.ground,
  },
  picture: { width: 52, height: 52, borderWidth: 1, borderColor: colors.hairline },
  name: { flex: 1 },
  cart: {
    width: 40,
    height: 40,
    borderRadius: 3,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.ink,
  },
});
