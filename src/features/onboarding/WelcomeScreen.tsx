import { StatusBar } from 'expo-status-bar';
import { useEffect, useEffectEvent } from 'react';
import { AppState, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { byEdition } from '@/config';
import { logClickEvent } from '@/device/analytics';
import { navigateToRoute, useIfOnTop, useIsScreenInFront } from '@/routes';
import { request } from '@/state/requests';
import { useFlag } from '@/state/shared';
import { dispatch } from '@/store';
import {
  formWidthStyle,
  onGradientTextStyle,
  Picture,
  PictureBackground,
  PrimaryButton,
  Text,
  TextButton,
} from '@/ui';

const greeting = byEdition({
  abodely: "Let's start by setting up your first property",
  rendo: "Let's start by setting up your property",
});

/** The first screen of a signed-in user who has no home yet. */
export function WelcomeScreen() {
  const { top, bottom } = useSafeAreaInsets();
  const mayLeaveNow = useFlag('maySignOutNow') === true;
  const isSigningOut = useFlag('isSigningOut') === true && !mayLeaveNow;
  useReceivedHome();
  return (
    <PictureBackground
      name="edition-background"
      style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}
    >
      <StatusBar style="light" />
      <View style={styles.greeting}>
        <Picture name="first-home" style={styles.picture} />
        <Text kind="probaMediumText" size={19} align="center" style={[onGradientTextStyle, styles.text]}>
          {greeting}
        </Text>
      </View>
      <View style={styles.buttons}>
        <PrimaryButton
          content="START"
          accessibilityLabel="welcome-start-button"
          onPress={() => {
            logClickEvent('start-button');
            dispatch(['stay-signed-in']);
            navigateToRoute('property-create', { welcome: true });
          }}
        />
        <TextButton
          text={isSigningOut ? 'Signing out...' : 'Back'}
          disabled={isSigningOut}
          onPress={() => dispatch(['sign-out'])}
          textStyle={styles.back}
          disabledTextStyle={styles.back}
        />
      </View>
    </PictureBackground>
  );
}

/**
 * Somebody may share a home with this user, or transfer one to them. This checks for such a home whenever the
 * welcome screen comes to the front, and when the user returns to the app. It does not check while the user
 * fills in the form for a first home: a home found then would close the form.
 */
function useReceivedHome() {
  const isInFront = useIsScreenInFront();
  const ifOnTop = useIfOnTop();
  const checkForHome = useEffectEvent(() =>
    dispatch(
      request('query/initial-data', {
        key: 'received-home',
        untilAnswered: true,
        isQuiet: true,
        success: ({ me }) => {
          if (me?.propertyCount) ifOnTop(() => dispatch(['first-home-received', me]));
        },
      }),
    ),
  );
  useEffect(() => {
    if (!isInFront) return;
    checkForHome();
    const subscription = AppState.addEventListener('change', appState => {
      if (appState === 'active') checkForHome();
    });
    return () => subscription.remove();
  }, [isInFront]);
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  greeting: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 40, paddingHorizontal: 40 },
  // Breaks the text into two lines of about the same length.
  text: { maxWidth: 240 },
  picture: { flexShrink: 1 },
  buttons: { ...formWidthStyle, padding: 15 },
  back: { fontSize: 16, textAlign: 'center' },
});
