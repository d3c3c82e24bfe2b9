import { StyleSheet } from 'react-native';
import { useSub } from '@/store';
import { onGradientTextStyle, Text } from '@/ui';
import type { NamedProperty } from './selection';

type TitledHome = Pick<NamedProperty, 'nickname' | 'address'>;

/** A home's name for a coloured header. `home` defaults to the home that is shown in the app. */
export function HomeTitle({ home: other }: { home?: TitledHome }) {
  const shown = useSub('shown-property');
  const home = other ?? shown;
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

// `numberOfLines` clips the text's shadow, too. The padding leaves room for the shadow.
const styles = StyleSheet.create({ title: { ...onGradientTextStyle, padding: 10 } });
