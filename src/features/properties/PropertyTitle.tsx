import { offers } from '@/config';
import { navigateToRoute } from '@/routes';
import { Touchable } from '@/ui';
import { HomeTitle } from './HomeTitle';

/** For a `DrawerHeader`: where there are several homes, its name leads to the others. */
export const PropertyTitle = () =>
  offers.severalHomes ? (
    <Touchable onPress={() => navigateToRoute('properties')}>
      <HomeTitle />
    </Touchable>
  ) : (
    <HomeTitle />
  );
