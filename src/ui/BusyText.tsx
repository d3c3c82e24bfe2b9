import { StyleSheet, type TextStyle, View } from 'react-native';
import { Picture } from './Picture';
import { Text } from './Text';

interface BusyTextProps {
  children: string;
  style: TextStyle;
  isBusy?: boolean;
}
/** The text of a button. While the button is busy, a spinner shows beside the text. */
export const BusyText = ({ children, style, isBusy }: BusyTextProps) => (
  <View style={styles.text}>
    <Text style={style}>{children}</Text>
    {isBusy && <Picture name="spinner" size={18} tint={style.color as string} style={styles.ring} />}
  </View>
);

const styles = StyleSheet.create({
  text: { justifyContent: 'center' },
  // The spinner has an absolute position, so that the text stays centred.
  ring: { position: 'absolute', left: -28 },
});
