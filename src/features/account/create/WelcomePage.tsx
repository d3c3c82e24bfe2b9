import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { buildName } from '@/config';
import type { NamedProperty } from '@/features/properties/selection';
import { useEnterAccount } from '@/features/signIn/earlierAccount';
import { useSave } from '@/state/useSave';
import { Picture, type PictureProps, PrimaryButton, Text } from '@/ui';
import { notCreated, type Registration, register } from './register';
import { StepPage } from './StepPage';

interface WelcomePageProps {
  home: NamedProperty;
  form: Registration;
  isBusy: boolean;
  onBusy: (isBusy: boolean) => void;
}

/** The last page: its button creates the account. */
export function WelcomePage({ home, form, isBusy, onBusy }: WelcomePageProps) {
  const { save } = useSave(notCreated, 'account');
  // Whoever goes back to change an answer gets a new page.
  const hasTried = useRef(false);
  const enter = useEnterAccount();

  const submit = async () => {
    const isRepeated = hasTried.current;
    hasTried.current = true;
    let isCreated = false;
    onBusy(true);
    await save(async () => {
      isCreated = await register(home, form, isRepeated, enter);
    });
    // The page stays until the new account's data are there.
    onBusy(isCreated);
  };

  return (
    <StepPage title={`Welcome, ${form.firstName.trim()}! We’re thrilled you’ve joined us.`} from="below">
      <Text style={styles.paragraph}>
        If you ever need help, you can chat with us wherever you find the <Sign name="chat-bubble" /> icon or
        by selecting HELP from the menu.
      </Text>
      <Text style={styles.paragraph}>
        If you find any of the information we provide about any item inccorrect, just hit the{' '}
        <Sign name="thumb-down" /> icon and we’ll make it right.
      </Text>
      <Text style={styles.paragraph}>
        Of course, we always love <Sign name="thumb-up" /> a when we did get it right.
      </Text>
      <Text style={styles.paragraph}>We hope you’ll enjoy {buildName} as much as we enjoy making it!</Text>
      <PrimaryButton
        content="I'M AWESOME"
        accessibilityLabel="create-account-success-btn"
        disabled={isBusy}
        isBusy={isBusy}
        onPress={submit}
      />
    </StepPage>
  );
}

const Sign = ({ name }: Pick<PictureProps, 'name'>) => (
  <View style={styles.sign}>
    <Picture name={name} size={20} />
  </View>
);

const styles = StyleSheet.create({
  paragraph: { fontSize: 17, lineHeight: 26, textAlign: 'center' },
  sign: { transform: [{ translateY: 4 }] },
});
