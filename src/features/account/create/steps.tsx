/** The questions of the registration, one to a page. */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { runQuery } from '@/backend';
import { editionName } from '@/config';
import {
  recoverLostSignUp,
  showAccountCreatedEarlier,
  useSignInAfterSignUp,
} from '@/features/signIn/recoverLostSignUp';
import { checkedEmail } from '@/lib/validation';
import { useSave } from '@/state/useSave';
import { useVisit } from '@/state/visit';
import { colors, PrimaryButton, Text, TextField, type TextFieldProps } from '@/ui';
import { StepPage } from './StepPage';
import type { Registration } from './upgradeAnonymousAccount';

/**
 * The steps do not keep the answers themselves. Each change goes up to the screen, which merges
 * the given fields into its form, so the answers survive going back and forth.
 */
interface StepProps {
  form: Registration;
  onChange: (fields: Partial<Registration>) => void;
  onNext: () => void;
}

export const FirstNameStep = ({ form, onChange, onNext }: StepProps) => (
  <Question
    name="first-name"
    title={`Hi, we’re ${editionName}.\nWhat’s your name?`}
    label="FIRST NAME"
    value={form.firstName}
    onChangeText={firstName => onChange({ firstName })}
    canGoOn={form.firstName !== ''}
    onNext={onNext}
  />
);

/**
 * Goes on only when the backend has said that the address is free. The format is checked first, as
 * that needs no request.
 */
export function EmailStep({ form, onChange, onNext }: StepProps) {
  const [problem, setProblem] = useState<'malformed' | 'taken'>();
  const { isSaving: isChecking, save } = useSave('Your email address could not be checked.');
  const enter = useSignInAfterSignUp();
  const visit = useVisit();
  // The latest text of the field. `check` still sees the `form` of the render in which it was
  // started, so it needs this ref to notice an edit made while it waits.
  const typed = useRef(form.email);

  const check = () => {
    const email = addressIn(form.email);
    if (!email) return setProblem('malformed');
    save(async () => {
      const recoveredAnswer = await recoverLostSignUp();
      // An earlier registration may have succeeded although its answer was lost. In that case the
      // user enters that account, and is told about it only if entering worked. Asking whether the
      // address is free would be pointless then.
      if (recoveredAnswer) return enter(recoveredAnswer) && showAccountCreatedEarlier(recoveredAnswer);
      const { emailAddressAvailable } = await runQuery('query/email-address-available', { email });
      // If the user has edited the address during this check, stop here: the new address has to be checked as
      // well.
      if (!visit.current || addressIn(typed.current) !== email) return;
      if (!emailAddressAvailable) return setProblem('taken');
      // Replaces the typed text by the address that was checked, so that exactly this one is
      // registered later.
      onChange({ email });
      onNext();
    });
  };

  // A taken address changes the title of the page, while a malformed one is reported below the
  // field.
  const question =
    problem === 'taken'
      ? 'we already have an account for you.\nWould you like to log in?'
      : 'where can\nwe best reach you?';
  return (
    <Question
      {...asTyped}
      name="email"
      title={`Hey ${form.firstName.trim()}, ${question}`}
      label="PRIMARY EMAIL"
      keyboardType="email-address"
      value={form.email}
      onChangeText={email => {
        // The problem belonged to the old text, so any edit withdraws it.
        setProblem(undefined);
        typed.current = email;
        onChange({ email });
      }}
      complaint={problem === 'malformed' ? 'That’s not a real email address.' : undefined}
      canGoOn={form.email !== '' && !isChecking}
      onNext={check}
    />
  );
}

/**
 * Undefined if the text is not accepted as an address. Because of the lower case, changing only
 * capitals during the check does not count as an edit.
 */
const addressIn = (text: string) => checkedEmail(text)?.toLowerCase();

/**
 * Part of the registration only if the home had no postal code when the steps were chosen.
 */
export const ZipcodeStep = ({ form, onChange, onNext }: StepProps) => (
  <Question
    {...asTyped}
    name="zipcode"
    title="Where about are you?"
    text="We use your zipcode to provide climate-driven maintenance alerts."
    label="ZIP/POSTAL CODE"
    value={form.zipcode}
    onChangeText={zipcode => onChange({ zipcode })}
    canGoOn={form.zipcode !== ''}
    onNext={onNext}
  />
);

export const PasswordStep = ({ form, onChange, onNext }: StepProps) => (
  <Question
    {...asTyped}
    name="password"
    title="Add a password to create your account."
    label="PASSWORD"
    secureTextEntry
    value={form.password}
    onChangeText={password => onChange({ password })}
    hint="Password must be at least 6 characters long."
    // The sign-in form does not accept a password of spaces only.
    canGoOn={form.password.length >= 6 && form.password.trim() !== ''}
    onNext={onNext}
  />
);

/**
 * Keeps the keyboard from altering input that must be taken literally, such as a password.
 */
const asTyped = { autoCapitalize: 'none', autoCorrect: false } as const;

interface QuestionProps extends TextFieldProps {
  /** Part of the accessibility labels of the field and the button. */
  name: string;
  title: string;
  text?: string;
  /** Shown below the field while the field has the focus. */
  hint?: string;
  /** An error message. It replaces the hint, and is shown even without the focus. */
  complaint?: string;
  /**
   * Governs both the NEXT button and the submit key of the keyboard.
   */
  canGoOn: boolean;
  onNext: () => void;
}

/**
 * The layout shared by all questions. `field` is spread before the props set here, so a step
 * cannot override the focus handling or the label. `StepPage` blocks taps while the page slides
 * in, but not the keyboard, so `isArriving` is checked for the submit key as well. Otherwise a
 * second press meant for the previous question could submit this one.
 */
function Question({ name, title, text, hint, complaint, canGoOn, onNext, ...field }: QuestionProps) {
  const [isFocused, setFocused] = useState(false);
  return (
    <StepPage title={title} from="side">
      {isArriving => (
        <>
          {text && (
            <Text kind="bodyLightText" size={20} align="center">
              {text}
            </Text>
          )}
          <View style={[styles.card, (isFocused || !!complaint) && styles.activeCard]}>
            <TextField
              {...field}
              autoFocus
              accessibilityLabel={`create-account-${name}-input`}
              returnKeyType="next"
              submitBehavior="submit"
              onSubmitEditing={() => canGoOn && !isArriving && onNext()}
              onFocus={() => setFocused(true)}
              onBlur={() => setFocused(false)}
            />
            <Text size={12} color={colors.secondaryText} accessibilityLiveRegion="polite" style={styles.note}>
              {complaint ?? (isFocused ? hint : undefined)}
            </Text>
          </View>
          <PrimaryButton
            content="NEXT"
            accessibilityLabel={`create-account-${name}-next-btn`}
            disabled={!canGoOn}
            onPress={onNext}
          />
        </>
      )}
    </StepPage>
  );
}

/**
 * The negative margin of the card takes back 10 of the gap of 25 that `StepPage` puts between its
 * children, which leaves 15 above the button.
 */
const styles = StyleSheet.create({
  card: { paddingHorizontal: 15, paddingBottom: 8, borderRadius: 3, marginBottom: -10 },
  activeCard: { backgroundColor: colors.surface },
  // Keeps its height while empty, so that the button below does not move when the text appears.
  note: { minHeight: 16, marginTop: 8 },
});
