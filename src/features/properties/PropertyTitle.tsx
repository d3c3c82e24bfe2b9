import { offers } from '@/config';
import { navigateToRoute } from '@/routes';
import { useSub } from '@/store';
import { colors, Text, Touchable } from '@/ui';

/** The selected home's name, for a `DrawerHeader`. It leads to the list of homes. */
export function PropertyTitle() {
  const property = useSub('selected-property');
  const name = property?.nickname || property?.address?.street1;
  const title = (
    <Text
      kind="displaySemiboldText"
      size={14}
      color={colors.surface}
      align="center"
      numberOfLines={1}
      role="heading"
    >
      {name?.toUpperCase()}
    </Text>
  );
  return offers.severalHomes ? (
    <Touchable onPress={() => navigateToRoute('properties')}>{title}</Touchable>
  ) : (
    title
  );
}
