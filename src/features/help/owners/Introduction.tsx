import { StyleSheet, View } from 'react-native';
import { named, Text } from '@/ui';
import { Title } from '../pieces';

interface IntroductionProps {
  title: string;
  titleLabel?: string;
  text: string;
  /** Ends the text, in bold. */
  stressed?: string;
}

/** How each step of a question to other owners begins. */
export const Introduction = ({ title, titleLabel, text, stressed }: IntroductionProps) => (
  <View style={styles.introduction}>
    <View {...named(titleLabel)}>
      <Title text={title} />
    </View>
    <Text size={16} style={styles.text}>
      {text}
      <Text kind="probaBoldText" size={16}>
        {stressed}
      </Text>
    </Text>
  </View>
);

const styles = StyleSheet.create({
  introduction: { marginHorizontal: 15, marginTop: 40, marginBottom: 25, gap: 20 },
  text: { lineHeight: 23 },
});
