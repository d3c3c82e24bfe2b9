/*
 * Splits the text at its web addresses and nests a link for each. This relies on `addressInText`
 * having one capturing group: matches then land at odd indexes, even when the text starts with an
 * address, as index 0 is then empty.
 */
import { StyleSheet } from 'react-native';
import { openUrl } from '@/device/outsideApps';
import { addressInText, ensureHttpsPrefix } from '@/lib/uri';
import { Text, type TextProps } from './Text';

/** A text whose web addresses can be tapped. */
export const HyperlinkText = ({ text, ...props }: { text: string } & Omit<TextProps, 'children'>) => (
  <Text {...props}>
    {text.split(addressInText).map((part, index) =>
      index % 2 === 0 ? (
        part
      ) : (
        <Text
          key={index}
          role="link"
          size={props.size}
          onPress={() => openUrl(ensureHttpsPrefix(part))}
          style={styles.link}
        >
          {part}
        </Text>
      ),
    )}
  </Text>
);

const styles = StyleSheet.create({ link: { color: '#2980b9', textDecorationLine: 'underline' } });
