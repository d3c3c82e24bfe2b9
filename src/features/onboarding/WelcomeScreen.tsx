import { StatusBar } from 'expo-status-bar';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { byEdition } from '@/config';
import { logClickEvent } from '@/device/analytics';
import { navigateToRoute } from '@/routes';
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

/** Somebody signed in who has no home yet. */
export function WelcomeScreen() {
  const { top, bottom } = useSafeAreaInsets();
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
            navigateToRoute('property-create', { welcome: true });
          }}
        />
        <TextButton text="Back" onPress={() => dispatch(['logout'])} textStyle={styles.back} />
      </View>
    </PictureBackground>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  greeting: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 40, paddingHorizontal: 40 },
  // Breaks it into two lines of one length.
  text: { maxWidth: 240 },
  picture: { flexShrink: 1 },
  buttons: { ...formWidthStyle, padding: 15 },
  back: { fontSize: 16, textAlign: 'center' },
});
