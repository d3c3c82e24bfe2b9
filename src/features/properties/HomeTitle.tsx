import { StyleSheet } from 'react-native';
import { useSub } from '@/store';
import { onGradientTextStyle, Text } from '@/ui';
import type { NamedProperty } from './selection';

type TitledHome = Pick<NamedProperty, 'nickname' | 'address'>;

/** The home's name in a coloured header: of the one that is shown, or of another. */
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

// A text that is cut to one line cuts its shadow as well, unless that has room.
const styles = StyleSheet.create({ title: { ...onGradientTextStyle, padding: 10 } });
