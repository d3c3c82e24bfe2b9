import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { offers } from '@/config';
import { navigateToRoute } from '@/routes';
import { Touchable } from '@/ui';
import { HomeTitle } from './HomeTitle';

/** For a `DrawerHeader`: where there are several homes, its name leads to the others. */
export const HomeSwitcherTitle = (props: ComponentProps<typeof HomeTitle>) =>
  offers.severalHomes ? (
    <Touchable onPress={() => navigateToRoute('properties')} style={styles.title}>
      <HomeTitle {...props} />
    </Touchable>
  ) : (
    <HomeTitle {...props} />
  );

// A long name must not cover the buttons beside it.
const styles = StyleSheet.create({ title: { maxWidth: '100%' } });
