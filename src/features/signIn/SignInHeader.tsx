import { StatusBar } from 'expo-status-bar';
import { ImageBackground, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { byEdition, offers } from '@/config';
import { logClickEvent } from '@/device/analytics';
import { goBack, useHardwareBack, useRouteParams } from '@/routes';
import { dispatch } from '@/store';
import { colors, Picture, Text, Touchable } from '@/ui';
import { pictureSource } from '@/ui/pictures';

const logo = byEdition({ abodely: 'auth-header-abodely-logo', rendo: 'rendo-logo' } as const);

/** The edition's picture, with the way back from asking for a mail, or from the screen. */
export function SignInHeader({ isAskingForMail }: { isAskingForMail: boolean }) {
  const { width, height } = useWindowDimensions();
  const { anonymous } = useRouteParams('signin');
  const canGoBack = isAskingForMail || anonymous || offers.accountConfirmation;
  return (
    <ImageBackground
      source={pictureSource('auth-header')}
      resizeMode="cover"
      style={[styles.picture, { height: width > height ? height / 2 : width / 1.58 }]}
    >
      <StatusBar style="light" />
      <Picture name={logo} />
      {canGoBack && <Back onPress={isAskingForMail ? stopAsking : leave} />}
    </ImageBackground>
  );
}

const stopAsking = () => dispatch(['signin-changed', { mail: undefined, sentMail: undefined }]);
const leave = () => {
  logClickEvent('signin_back');
  goBack();
};

function Back({ onPress }: { onPress: () => void }) {
  const { top } = useSafeAreaInsets();
  useHardwareBack(onPress);
  return (
    <View style={[styles.back, { top: top + 12 }]}>
      <Touchable accessibilityLabel="signin-button-remember-back" onPress={onPress} style={styles.pill}>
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
