import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { offers } from '@/config';
import { navigateToRoute } from '@/routes';
import { Touchable } from '@/ui';
import { HomeTitle } from './HomeTitle';

/**
 * The home's name, to be passed to a `HeaderWithDrawerButton`. If this edition of the app supports several
 * homes, a tap on the name opens the list of homes.
 */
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
