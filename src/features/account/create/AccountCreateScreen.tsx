import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { NamedProperty } from '@/features/properties/selection';
import { useSignInAfterSignUp } from '@/features/signIn/recoverLostSignUp';
import { goBack, useHardwareBack } from '@/routes';
import { useSave } from '@/state/useSave';
import { dispatch, useSub } from '@/store';
import { BackButton, CloseButton, colors, Pending, ScreenHeader } from '@/ui';
import { AcceptTermsPage } from './AcceptTermsPage';
import { EmailStep, FirstNameStep, PasswordStep, ZipcodeStep } from './steps';
import { accountNotCreatedText, type Registration, upgradeAnonymousAccount } from './upgradeAnonymousAccount';
import { WelcomePage } from './WelcomePage';

/**
 * Creates an account for a user who has used the app without one. Afterwards the app loads everything again
 * and shows the home screen.
 */
export function AccountCreateScreen() {
  const home = useSub('shown-property');
  const isLoading = !useSub('property-not-loaded?');
  if (home) return <Pages home={home} />;
  return (
    <>
      <Header />
      <Pending what="property" isLoading={isLoading} onRetry={() => dispatch(['retry-property'])} />
    </>
  );
}

function Pages({ home }: { home: NamedProperty }) {
  // Choose the steps only once. `create` saves the postal code before it creates the account. If creating the
  // account then fails, the user must still be able to go back and correct the postal code.
  const [steps] = useState(() =>
    home.address?.postalCode
      ? [FirstNameStep, EmailStep, PasswordStep]
      : [FirstNameStep, EmailStep, ZipcodeStep, PasswordStep],
  );
  const [index, setIndex] = useState(0);
  const [form, setForm] = useState<Registration>({ firstName: '', email: '', zipcode: '', password: '' });
  const [hasAgreed, setAgreed] = useState(false);
  const [isCreating, setCreating] = useState(false);
  /** Whether the answers in `form` have been sent. */
  const [isSent, setSent] = useState(false);
  const { save } = useSave(accountNotCreatedText, 'account');
  const enter = useSignInAfterSignUp();
  const Step = steps[index];

  // Does nothing if this page is no longer shown, for example after a second tap on its button.
  const next = () => setIndex(shown => (shown === index ? index + 1 : shown));
  const back = () => {
    if (index === 0) return goBack();
    setIndex(index - 1);
    // The user may now change the answers, so they no longer count as sent.
    setSent(false);
  };
  // While the account is being created, the Back button does nothing: the answers have already been sent.
  useHardwareBack(() => !isCreating && back());

  const create = async () => {
    setSent(true);
    setCreating(true);
    // After a success the button stays busy. This screen closes as soon as the new account is loaded.
    setCreating(await save(() => upgradeAnonymousAccount(home, form, isSent, enter)));
  };
  const isWelcoming = index > steps.length;

  return (
    <>
      {/* The last page already welcomes the user, so closing the page must create the account, too. */}
      <Header onBack={isCreating ? null : back} onClose={isWelcoming && !isSent ? create : undefined} />
      <View style={styles.page}>
        {Step && (
          <>
            <Step
              form={form}
              onChange={fields => setForm(current => ({ ...current, ...fields }))}
              onNext={next}
            />
            <Dots count={steps.length} active={index} />
          </>
        )}
        {index === steps.length && (
          <AcceptTermsPage hasAgreed={hasAgreed} onAgree={setAgreed} onNext={next} />
        )}
        {isWelcoming && <WelcomePage firstName={form.firstName} isBusy={isCreating} onSubmit={create} />}
      </View>
    </>
  );
}

interface HeaderProps {
  /** null hides the Back button. */
  onBack?: (() => void) | null;
  onClose?: () => void;
}
const Header = ({ onBack, onClose }: HeaderProps) => (
  <ScreenHeader
    title="CREATE ACCOUNT"
    left={onBack === null ? null : <BackButton onPress={onBack} />}
    right={<CloseButton accessibilityLabel="account-create-flow-close-btn" onPress={onClose} />}
  />
);

function Dots({ count, active }: { count: number; active: number }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View
      accessible
      aria-label={`Step ${active + 1} of ${count}`}
      style={[styles.dots, { marginBottom: 15 + bottom }]}
    >
      {Array.from({ length: count }, (_, index) => (
        <View key={index} style={[styles.dot, index === active && styles.activeDot]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground, overflow: 'hidden' },
  dots: { flexDirection: 'row', alignSelf: 'center', gap: 10, marginTop: 10 },
  dot: { width: 10, height: 10, borderRadius: 5, borderWidth: 1, borderColor: colors.secondaryText },
  activeDot: { backgroundColor: colors.secondaryText },
});
