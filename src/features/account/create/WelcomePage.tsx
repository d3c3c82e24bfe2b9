/*
 * Greets the user by first name and explains, with icons set into the sentences, where to find
 * help and how to report wrong information. The page holds no state: its button calls `onSubmit`,
 * and the caller reports the progress back through `isBusy`.
 */
import { StyleSheet, View } from 'react-native';
import { editionName } from '@/config';
import { Picture, type PictureProps, PrimaryButton, Text } from '@/ui';
import { StepPage } from './StepPage';

interface WelcomePageProps {
  firstName: string;
  /**
   * Also disables the button, so that a second tap cannot send the registration again. It stays
   * true after a success, until the screen closes.
   */
  isBusy: boolean;
  onSubmit: () => void;
}

/** The last page of the registration. Its button creates the account. */
export const WelcomePage = ({ firstName, isBusy, onSubmit }: WelcomePageProps) => (
  <StepPage title={`Welcome, ${firstName.trim()}! We’re thrilled you’ve joined us.`} from="below">
    <Text style={styles.paragraph}>
      If you ever need help, you can chat with us wherever you find the <Sign name="chat-bubble" /> icon or by
      selecting HELP from the menu.
    </Text>
    <Text style={styles.paragraph}>
      If you find any of the information we provide about any item inccorrect, just hit the{' '}
      <Sign name="thumb-down" /> icon and we’ll make it right.
    </Text>
    <Text style={styles.paragraph}>
      Of course, we always love <Sign name="thumb-up" /> a when we did get it right.
    </Text>
    <Text style={styles.paragraph}>We hope you’ll enjoy {editionName} as much as we enjoy making it!</Text>
    <PrimaryButton
      content="I'M AWESOME"
      accessibilityLabel="create-account-success-btn"
      disabled={isBusy}
      isBusy={isBusy}
      onPress={onSubmit}
    />
  </StepPage>
);

/**
 * Inside a text, a View is placed in the line like a character. The style moves it down by 4 to
 * sit better between the words.
 */
const Sign = ({ name }: Pick<PictureProps, 'name'>) => (
  <View style={styles.sign}>
    <Picture name={name} size={20} />
  </View>
);

const styles = StyleSheet.create({
  paragraph: { fontSize: 17, lineHeight: 26, textAlign: 'center' },
  sign: { transform: [{ translateY: 4 }] },
});
