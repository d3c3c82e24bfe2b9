import { StyleSheet, type TextStyle, View } from 'react-native';
import { Picture } from './Picture';
import { Text } from './Text';

interface BusyTextProps {
  children: string;
  style: TextStyle;
  isBusy?: boolean;
}
/** A button's text. While it is busy a ring turns beside it. */
export const BusyText = ({ children, style, isBusy }: BusyTextProps) => (
  <View style={styles.text}>
    <Text style={style}>{children}</Text>
    {isBusy && <Picture name="spinner" size={18} tint={style.color as string} style={styles.ring} />}
  </View>
);

const styles = StyleSheet.create({
  text: { justifyContent: 'center' },
  // The text stays in the middle.
  ring: { position: 'absolute', left: -28 },
});
