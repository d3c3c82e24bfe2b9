/*
 * Asks new arrivals whether they already have an account and sends them on to match. The three
 * answers live in a table that pairs a text with a label, an event name and a navigation step, and
 * the screen turns that table into buttons. A press logs the event and then navigates. The shop's
 * name in the texts and the address of its web page come from the same configured domain.
 */
import { StatusBar } from 'expo-status-bar';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { partnerShop } from '@/config';
import { logClickEvent } from '@/device/analytics';
import { navigateToRoute } from '@/routes';
import { useSub } from '@/store';
import {
  formWidthStyle,
  Picture,
  PictureBackground,
  PrimaryButton,
  Text,
  TrackingPermissionModal,
} from '@/ui';

/** "SHOP.example" for "shop.example". */
const shopName = partnerShop.replace(/^[^.]+/, brand => brand.toUpperCase());

/**
 * The buttons appear in this order. `label` serves both as the accessibility label and as the
 * React key, so it must be unique.
 */
const choices = [
  {
    text: 'YES, LET ME LOG IN',
    label: 'signin-button',
    click: 'yes_log_me_in',
    // Opens the same route as the next choice; only the setSignUp flag tells logging in from
    // signing up.
    open: () => navigateToRoute('signin', { setSignUp: false }),
  },
  {
    text: 'NO, CREATE A NEW ACCOUNT',
    label: 'signup-button',
    click: 'no_create_account',
    open: () => navigateToRoute('signin', { setSignUp: true }),
  },
  {
    text: 'I’M NOT SURE',
    label: 'reset-button',
    click: 'not_sure',
    // Opens the shop's password page inside the app's `web` route, for users who can't tell
    // whether they have an account.
    open: () =>
      navigateToRoute('web', {
        uri: `https://www.${partnerShop}/user/forgotpassword`,
        screenTitle: 'RESTORE ACCESS',
      }),
  },
];

/** Asks whether the user has an account already, as customers of the web shop do. */
export function HaveAccountScreen() {
  // The top inset pads the logo area and the bottom one the whole page, so the background picture
  // still reaches the screen edges. The tracking prompt is rendered only while the status is
  // 'not-determined'.
  const insets = useSafeAreaInsets();
  return (
    <PictureBackground name="edition-background" style={[styles.page, { paddingBottom: insets.bottom }]}>
      <StatusBar style="dark" />
      {useSub('app-tracking-status') === 'not-determined' && <TrackingPermissionModal />}
      <View style={[styles.top, { paddingTop: insets.top }]}>
        <Picture name="rendo-logo" width={160} height={100} />
      </View>
      <View style={styles.content}>
        <Text size={30} align="center">
          {`Do you already have\na ${shopName} account?`}
        </Text>
        <View style={styles.buttons}>
          {choices.map(({ text, label, click, open }) => (
            <PrimaryButton
              key={label}
              content={text}
              accessibilityLabel={label}
              onPress={() => {
                // Logged before navigating, so the event is recorded while this screen is still
                // the current one.
                logClickEvent(click);
                open();
              }}
            />
          ))}
        </View>
        <Text kind="bodyLightText" size={18} align="center">
          {`If you made a purchase on ${shopName} in the past, you likely already have an account.`}
        </Text>
      </View>
    </PictureBackground>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  top: { flex: 3, alignItems: 'center', justifyContent: 'flex-end' },
  content: {
    flex: 7,
    ...formWidthStyle,
    justifyContent: 'space-evenly',
    paddingHorizontal: 20,
  },
  buttons: { gap: 15 },
});
