/*
 * Confirms a saved profile and leads back to the home screen. The route parameter `updating`
 * chooses the text: the form sets it after an edit, while the preview of a new profile leaves it
 * out, which gives the welcome.
 */
import { StyleSheet } from 'react-native';
import { fullName } from '@/lib/text';
import { resetToHome, useRouteParams } from '@/routes';
import { dispatch, useSub } from '@/store';
import { PrimaryButton, ScrollPage, Text } from '@/ui';

export function ProProfileSavedScreen() {
  const { updating } = useRouteParams('pro-portal-registration-success');
  const profile = useSub('pro-profile');
  return (
    <ScrollPage>
      <Text size={20} align="center" style={styles.message}>
        {updating
          ? 'Your profile has been updated!'
          : `Welcome, ${fullName(profile)}\nYou are now a Abodely Pro!`}
      </Text>
      <PrimaryButton content="DONE" accessibilityLabel="pro-done-button" onPress={finish} />
    </ScrollPage>
  );
}

function finish() {
  // Nothing waits for this request: the reset to the home screen follows at once.
  dispatch(['get-initial-data']);
  resetToHome();
}

const styles = StyleSheet.create({
  message: { marginTop: 45, marginBottom: 30 },
});
