import { StatusBar } from 'expo-status-bar';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { logScreenView } from '@/device/analytics';
import { navigateToRoute, useIsScreenInFront } from '@/routes';
import { useAnswer } from '@/state/shared';
import { dispatch, useSub } from '@/store';
import { colors, FloatingAddButton } from '@/ui';
import { HomeBackground } from './HomeGradient';
import { HomeHeaderBar } from './HomeHeaderBar';
import { HomeScreenList } from './HomeScreenList';
import { useHomeScroll } from './useHomeScroll';

/** The selected home at a glance: what needs attention, its groups, its tasks and files. */
export function HomeScreen() {
  const scroll = useHomeScroll();
  const isAnonymous = useSub('me')?.anonymous === true;
  useEffect(() => {
    logScreenView('Home');
    dispatch(['segment', 'track', 'Home Page Viewed']);
  }, []);
  useFreshHome();
  useFoundAccount();
  return (
    <View style={styles.screen}>
      <StatusBar style="light" />
      <HomeBackground scroll={scroll} />
      <HomeScreenList scroll={scroll} isAnonymous={isAnonymous} />
      <HomeHeaderBar scroll={scroll} isAnonymous={isAnonymous} />
      <FloatingAddButton accessibilityLabel="home-add-button" onPress={() => navigateToRoute('add')} />
    </View>
  );
}

/**
 * Reloads the home and the list of homes when the user returns to the app after a while. Also reloads the
 * groups if the loaded groups belong to a home that is no longer selected.
 */
function useFreshHome() {
  const isOutdated = useSub('content-outdated');
  const home = useSub('selected-property');
  const slot = useAnswer('asset-groups');
  const answeredFor = slot?.loading === false ? slot.data?.property?.id : undefined;
  const isOfAnotherHome = Boolean(answeredFor && home && answeredFor !== home.id);
  useEffect(() => {
    if (!isOutdated) return;
    dispatch(['handle-home-screen-pull-to-refresh']);
    dispatch(['get-properties']);
  }, [isOutdated]);
  useEffect(() => {
    if (isOfAnotherHome) dispatch(['get-asset-groups']);
  }, [isOfAnotherHome]);
}

/**
 * A sign-up may have succeeded although its answer was lost. The user then has an account, but the app still
 * treats the user as anonymous. The event `account-found` corrects this. The event also closes all open
 * screens, so it is dispatched only while the home screen is in front.
 */
function useFoundAccount() {
  const isInFront = useIsScreenInFront();
  const isUnknown = useSub('anonymous?');
  const hasAccount = useSub('me')?.anonymous === false;
  const isFound = isInFront && isUnknown && hasAccount;
  useEffect(() => {
    if (isFound) dispatch(['account-found']);
  }, [isFound]);
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.ground } });
