import { StyleSheet } from 'react-native';
import { useSub } from '@/store';
import { onGradientTextStyle, Text } from '@/ui';

/** The home's name in a coloured header. */
export function HomeTitle() {
  const home = useSub('shown-property');
  return (
    <Text
      kind="displaySemiboldText"
      size={14}
      align="center"
      numberOfLines={1}
      role="heading"
      style={styles.title}
    >
      {(home?.nickname || home?.address?.street1 || '').toUpperCase()}
    </Text>
  );
}

// A text that is cut to one line cuts its shadow as well, unless that has room.
const styles = StyleSheet.create({ title: { ...onGradientTextStyle, padding: 10 } });
