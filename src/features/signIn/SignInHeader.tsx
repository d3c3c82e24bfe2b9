import { StatusBar } from 'expo-status-bar';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { byEdition, offers } from '@/config';
import { logClickEvent } from '@/device/analytics';
import { goBack, useHardwareBack, useRouteParams } from '@/routes';
import { dispatch } from '@/store';
import { colors, hitSlopFor, Picture, PictureBackground, type PictureProps, Text, Touchable } from '@/ui';

const logo = byEdition<PictureProps>({
  abodely: { name: 'auth-header-abodely-logo' },
  rendo: { name: 'rendo-logo', width: 160, height: 100 },
});

/**
 * The edition's logo and a Back button. If the user was about to request an e-mail, Back returns to the
 * sign-in. Otherwise it closes the screen.
 */
export function SignInHeader({ isRequestingEmail }: { isRequestingEmail: boolean }) {
  const { width, height } = useWindowDimensions();
  const { anonymous } = useRouteParams('signin');
  const canGoBack = isRequestingEmail || anonymous || offers.accountConfirmation;
  const logoRoom = byEdition({ abodely: width > height ? height / 2 : width / 1.58, rendo: 240 });
  return (
    <PictureBackground name="auth-header" style={[styles.picture, { height: logoRoom }]}>
      <StatusBar style="light" />
      <Picture {...logo} />
      {canGoBack && <Back onPress={() => back(isRequestingEmail)} />}
    </PictureBackground>
  );
}

function back(isRequestingEmail: boolean) {
  if (offers.accountConfirmation) logClickEvent('signin_back');
  if (!isRequestingEmail) {
    goBack();
    // If the backend has ended the session, there is no screen to go back to. Clearing this flag lets the app
    // show the tutorial instead, as to a new user.
    dispatch(['assoc-in', ['session', 'isEndedByBackend'], false]);
  } else dispatch(['signin-mail-left']);
}

function Back({ onPress }: { onPress: () => void }) {
  const { top } = useSafeAreaInsets();
  useHardwareBack(onPress);
  return (
    <View style={[styles.back, { top: top + 12 }]}>
      <Touchable
        accessibilityLabel="signin-button-remember-back"
        spokenLabel="Back"
        hitSlop={hitSlopFor(80, 36)}
        onPress={onPress}
        style={styles.pill}
      >
        <Picture name="nav-back-light" />
        <Text>Back</Text>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { width: '100%', alignItems: 'center', justifyContent: 'center' },
  back: { position: 'absolute', left: 15 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingVertical: 8,
    paddingLeft: 10,
    paddingRight: 16,
    borderRadius: 20,
    backgroundColor: colors.surface,
  },
});
