import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { NamedProperty } from '@/features/properties/selection';
import { goBack, useHardwareBack } from '@/routes';
import { dispatch, useSub } from '@/store';
import { BackButton, CloseButton, colors, Pending, ScreenHeader } from '@/ui';
import { ConfirmPage } from './ConfirmPage';
import type { Registration } from './register';
import { EmailStep, FirstNameStep, PasswordStep, ZipcodeStep } from './steps';
import { WelcomePage } from './WelcomePage';

/** Gives somebody who began without an account one of their own. Afterwards the app starts anew, at home. */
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
  // Chosen once: a registration that fails may have given the home its code already.
  const [steps] = useState(() =>
    home.address?.postalCode
      ? [FirstNameStep, EmailStep, PasswordStep]
      : [FirstNameStep, EmailStep, ZipcodeStep, PasswordStep],
  );
  const [index, setIndex] = useState(0);
  const [form, setForm] = useState<Registration>({ firstName: '', email: '', zipcode: '', password: '' });
  const [hasAgreed, setAgreed] = useState(false);
  const [isCreating, setCreating] = useState(false);
  const Step = steps[index];

  // A page leads on only from itself, however late or often it asks.
  const next = () => setIndex(shown => (shown === index ? index + 1 : shown));
  const back = () => (index === 0 ? goBack() : setIndex(index - 1));
  // An answer that was corrected now would not count any more.
  useHardwareBack(() => !isCreating && back());

  return (
    <>
      <Header onBack={isCreating ? null : back} />
      <View style={styles.page}>
        {Step && (
          <>
            <Step form={form} onChange={fields => setForm(held => ({ ...held, ...fields }))} onNext={next} />
            <Dots count={steps.length} active={index} />
          </>
        )}
        {index === steps.length && <ConfirmPage hasAgreed={hasAgreed} onAgree={setAgreed} onNext={next} />}
        {index > steps.length && (
          <WelcomePage home={home} form={form} isBusy={isCreating} onBusy={setCreating} />
        )}
      </View>
    </>
  );
}

/** null: there is no way back now. */
const Header = ({ onBack }: { onBack?: (() => void) | null }) => (
  <ScreenHeader
    title="CREATE ACCOUNT"
    left={onBack === null ? null : <BackButton onPress={onBack} />}
    right={<CloseButton accessibilityLabel="account-create-flow-close-btn" />}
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
