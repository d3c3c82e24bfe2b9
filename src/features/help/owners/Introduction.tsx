import { StyleSheet, View } from 'react-native';
import { labelProps, Text } from '@/ui';
import { Title } from '../pieces';

interface IntroductionProps {
  title: string;
  titleLabel?: string;
  text: string;
  /** Added to the end of the text, in bold. */
  boldEnding?: string;
}

/** The title and text at the top of each step of a question to other owners. */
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
