import { StyleSheet, View } from 'react-native';
import { Text } from './Text';
import { colors, countBubbleStyle } from './theme';

/** A number in a grey pill; nothing for none. */
export const CountBadge = ({ count }: { count?: number | null }) =>
  count && count > 0 ? (
    <View style={styles.pill}>
      <Text size={13}>{count > 99 ? '99+' : count}</Text>
    </View>
  ) : null;

/** A number in a grey circle, beside a row's or a section's title; nothing for none. */
export const CountBubble = ({ count }: { count?: number | null }) =>
  count && count > 0 ? (
    <View style={countBubbleStyle}>
      <Text kind="countBubbleText">{count}</Text>
    </View>
  ) : null;

const styles = StyleSheet.create({
  pill: {
    height: 21,
    minWidth: 21,
    paddingHorizontal: 6,
    marginRight: 15,
    borderRadius: 21,
    backgroundColor: colors.hairline,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
