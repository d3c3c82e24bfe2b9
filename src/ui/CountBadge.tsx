import { StyleSheet, View } from 'react-native';
import { Text } from './Text';
import { colors, countBubbleStyle } from './theme';

/** A number in a grey pill. Renders nothing for 0. */
export const CountBadge = ({ count }: { count?: number | null }) =>
  count && count > 0 ? (
    <View style={styles.pill}>
      <Text size={13}>{count > 99 ? '99+' : count}</Text>
    </View>
  ) : null;

/** A number in a grey circle, beside the title of a row or section. Renders nothing for 0. */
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
