import { StyleSheet, View } from 'react-native';
import { Text } from './Text';

/** A speech bubble. Its arrow points down, near the right end or, with `leftAlign`, near the left end. */
export const SpeechBubble = ({ content, leftAlign }: { content: string; leftAlign?: boolean }) => (
  <View style={styles.holder}>
    <View style={styles.bubble}>
      <Text>{content}</Text>
    </View>
    <View style={[styles.arrow, leftAlign ? { left: 25 } : { right: 10 }]} />
  </View>
);

const color = '#95e5f3';
const styles = StyleSheet.create({
  holder: { paddingBottom: 15, width: 190 },
  bubble: { padding: 10, backgroundColor: color, borderRadius: 4 },
  // A triangle: an empty view with borders.
  arrow: {
    position: 'absolute',
    bottom: 1,
    width: 0,
    height: 0,
    borderLeftWidth: 10,
    borderRightWidth: 10,
    borderTopWidth: 16,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderTopColor: color,
  },
});
