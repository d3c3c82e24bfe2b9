import { StyleSheet, View } from 'react-native';
import { labelProps, Text } from '@/ui';
import { Title } from '../pieces';

interface IntroductionProps {
  title: string;
  titleLabel?: string;
  text: string;
  /** Ends the text, in bold. */
  boldEnding?: string;
}

/** How each step of a question to other owners begins. */
export const Introduction = ({ title, titleLabel, text, boldEnding }: IntroductionProps) => (
  <View style={styles.introduction}>
    <View {...labelProps(titleLabel)}>
      <Title text={title} />
    </View>
    <Text size={16} style={styles.text}>
      {text}
      <Text kind="probaBoldText" size={16}>
        {boldEnding}
      </Text>
    </Text>
  </View>
);

const styles = StyleSheet.create({
  introduction: { marginHorizontal: 15, marginTop: 40, marginBottom: 25, gap: 20 },
  text: { lineHeight: 23 },
});
