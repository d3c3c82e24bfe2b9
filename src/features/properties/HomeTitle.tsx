import { useSub } from '@/store';
import { colors, Text } from '@/ui';

/** The home's name in a coloured header. */
export function HomeTitle() {
  const home = useSub('shown-property');
  return (
    <Text
      kind="displaySemiboldText"
      size={14}
      color={colors.surface}
      align="center"
      numberOfLines={1}
      role="heading"
    >
      {(home?.nickname || home?.address?.street1 || '').toUpperCase()}
    </Text>
  );
}
