/*
 * Draws one form that serves to log in, to create an account and to request an e-mail, choosing
 * its parts by `form.mode` and `form.requestedEmail`. What the user enters lives in the store: the
 * screen reads it with `useSub('signin')`, and the fields, tabs, links and checkbox write back
 * through `change`. `submit` then sends an event without data, so each change has to reach the
 * store before it. The flags in `offers` decide which links, tabs and texts an edition shows.
 */
import { type ReactNode, useRef } from 'react';
import { Keyboard, StyleSheet, type TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { byEdition, editionLink, offers } from '@/config';
import { logClickEvent } from '@/device/analytics';
import { openUrl } from '@/device/outsideApps';
import { useRouteParams } from '@/routes';
import { dispatch, useSub } from '@/store';
import {
  absoluteFillStyle,
  Checkbox,
  ClosablePromptModal,
  colors,
  EditionGradient,
  FormScrollView,
  isWideScreen,
  PrimaryButton,
  SwitchRow,
  Text,
  Touchable,
  TrackingPermissionModal,
} from '@/ui';
import { EmailField, PasswordField } from './SignInField';
import { SignInHeader } from './SignInHeader';
import { SupportEmailLine } from './SupportEmailLine';
import { canSubmit, homeLossWarning, offersBiometrics, type SignInForm, type SignInMode } from './signIn';

/**
 * Takes just the fields that differ. A key with the value `undefined` is a change too: closing the
 * login prompt sends `loginToConfirm: undefined`.
 */
const change = (changes: Partial<SignInForm>) => dispatch(['signin-changed', changes]);
/**
 * The password field's submit key calls this directly, past the `canSubmit` check that disables
 * the button. The handler of the event therefore has to refuse an incomplete form itself.
 */
const submit = () => {
  Keyboard.dismiss();
  dispatch(['signin-submit']);
};

/**
 * Lets the user log in, create an account, or request an e-mail, for example to reset the password. After a
 * sign-in, the app shows its main screens by itself.
 */
export function SignInScreen() {
  const form = useSub('signin');
  const { bottom } = useSafeAreaInsets();
  const { anonymous } = useRouteParams('signin');
  // 'not-determined' means that the user has not answered the system's question yet. With any
  // other status, the modal stays away.
  const mayAskForTracking = useSub('app-tracking-status') === 'not-determined' && !anonymous;
  // Leads to a banner even without a form error. An error of the form itself takes precedence in
  // that banner.
  const wasSignedOut = useSub('signed-out-by-backend?');
  // The login prompt can also appear when no home is open because the backend refused it. The
  // prompt then needs the other warning.
  const hasOpenHome = useSub('user') !== undefined;
  // Lets the e-mail field pass the focus on. The password field is not rendered while an e-mail is
  // requested, so the ref can be null.
  const password = useRef<TextInput>(null);
  const isNew = form.mode === 'Create Account';
  // While an account is being created, the e-mail address cannot be edited: the account gets the address that
  // was sent.
  const isCreating = isNew && form.isSending === true && !form.isLoggingIn;
  // `requestedEmail` is checked first because the form still has a mode while an e-mail is
  // requested. Without a request, the mode 'Log In' gives 'LOG IN'.
  const buttonText = form.requestedEmail ? 'SEND EMAIL' : form.mode.toUpperCase();

  // The gradient is the first child, so the rest is drawn over it. The success banner hides as
  // soon as another e-mail is requested, while the error banner can show in any mode. In the
  // e-mail field, `submitBehavior="submit"` keeps the focus on submit, so the keyboard stays open
  // while the focus moves to the password. When an e-mail is requested there is no password field,
  // and the same key submits the form.
  return (
    <FormScrollView
      isFullWidth
      style={styles.page}
      contentContainerStyle={[styles.form, { paddingBottom: bottom + 15 }]}
    >
      {isWideScreen && hasBackdrop && <EditionGradient style={absoluteFillStyle} />}
      {mayAskForTracking && <TrackingPermissionModal />}
      <ClosablePromptModal
        isOpen={form.loginToConfirm !== undefined}
        title="Are you sure you want to log in?"
        subtitle={hasOpenHome ? homeLossWarning : refusedHomeLossWarning}
        submitText="LOG IN"
        onSubmit={() => dispatch(['signin-confirmed'])}
        onClose={() => change({ loginToConfirm: undefined })}
      />
      <SignInHeader isRequestingEmail={form.requestedEmail !== undefined} />
      <View style={isWideScreen && styles.card}>
        {form.sentEmail && !form.requestedEmail && <Banner color="#7ED321">{emailSentText}</Banner>}
        {(form.error || wasSignedOut) && <Banner color={colors.error}>{form.error ?? sessionEnded}</Banner>}
        {!offers.accountConfirmation &&
          (form.requestedEmail ? <ResetInstruction /> : <Tabs active={form.mode} disabled={isCreating} />)}

        <View style={styles.content}>
          <EmailField
            autoFocus
            value={form.email}
            editable={!isCreating}
            onChangeText={email => change({ email })}
            submitBehavior="submit"
            onSubmitEditing={() => (form.requestedEmail ? submit() : password.current?.focus())}
          />
          {!form.requestedEmail && (
            <PasswordField
              ref={password}
              value={form.password}
              editable={!isCreating}
              onChangeText={text => change({ password: text })}
              onSubmitEditing={submit}
            />
          )}
          {offersBiometrics(form) && (
            <SwitchRow
              label={`Use ${form.sensor} for future logins`}
              isOn={form.usesSensor}
              onChange={usesSensor => change({ usesSensor })}
              style={styles.sensor}
            />
          )}
          {!form.requestedEmail && !isNew && (
            <>
              {offers.accountConfirmation && (
                <Link
                  text="Resend validation email?"
                  accessibilityLabel="signin-button-resend-validation"
                  onPress={() => change({ requestedEmail: 'verification' })}
                />
              )}
              <Link
                text="Don't remember your password?"
                accessibilityLabel="signin-button-dont-remember"
                onPress={() => change({ requestedEmail: 'reset' })}
              />
            </>
          )}
          {!form.requestedEmail && isNew && <Terms isAgreed={form.hasAgreedToTerms === true} />}
          {!offers.supportChat && <SupportEmailLine form={form} />}
          <PrimaryButton
            content={buttonText}
            accessibilityLabel="signin-login-button"
            disabled={!canSubmit(form)}
            isBusy={form.isSending}
            onPress={() => {
              // Logs presses of the button only, as submitting from the keyboard skips this
              // handler. The condition is the reverse of the one for the Back button in
              // `SignInHeader`.
              if (!offers.accountConfirmation) logClickEvent('signin-login-button');
              submit();
            }}
            style={styles.button}
          />
        </View>
      </View>
    </FormScrollView>
  );
}

/**
 * Neither text tells whether the address belongs to an account. With account confirmation, the
 * screen offers both a validation and a reset e-mail, so that text names neither. Otherwise a
 * reset is the only kind on offer.
 */
const emailSentText = (
  offers.accountConfirmation
    ? 'If you have an account with this email you will receive a notification. Check your spam folder or contact support if you do not receive a message.'
    : 'If you have an account with this email address, we will email a link to reset your password.'
).toUpperCase();

/**
 * The fallback for the error banner, used when the backend has signed the user out and
 * `form.error` is not set.
 */
const sessionEnded =
  'You have been signed out, perhaps because your password was changed. Please log in again.';

/** Shown instead of `homeLossWarning` if the backend has refused to open the user's home. */
const refusedHomeLossWarning =
  "You would lose the home that can't be opened at the moment. To keep it, restart the app later instead.";

/**
 * The live region makes Android's screen reader announce the text without interrupting what it is
 * saying. The success and the error banner can be visible together.
 */
const Banner = ({ color, children }: { color: string; children: ReactNode }) => (
  <View style={[styles.banner, { backgroundColor: color }]} accessibilityLiveRegion="polite">
    <Text size={16} align="center" color={colors.surface}>
      {children}
    </Text>
  </View>
);

/**
 * Takes the place of the tabs, so the mode cannot be switched during a request. It mentions only
 * the password because it is limited to editions without account confirmation, which have no link
 * for a validation e-mail.
 */
const ResetInstruction = () => (
  <Text size={17} align="center" color="rgba(0,0,0,0.54)" style={styles.instruction}>
    Please enter your email address. We will send you an email to reset your password.
  </Text>
);

/**
 * `mode` is at once the React key, the visible caption and the value sent to the store, so
 * rewording a caption means changing `SignInMode` too. `label` is only the accessibility label.
 */
const tabs: readonly { mode: SignInMode; label: string }[] = [
  { mode: 'Log In', label: 'login-tab-caption' },
  { mode: 'Create Account', label: 'signup-tab-caption' },
];
/**
 * A press sends nothing but the new mode. The tabs are disabled while an account is being created,
 * but not during a login.
 */
const Tabs = ({ active, disabled }: { active: SignInMode; disabled: boolean }) => (
  <View style={styles.tabs} role="tablist">
    {tabs.map(({ mode, label }) => (
      <Touchable
        key={mode}
        role="tab"
        aria-selected={mode === active}
        accessibilityLabel={label}
        disabled={disabled}
        onPress={() => change({ mode })}
        style={[styles.tab, mode === active && styles.activeTab]}
      >
        <Text size={17} color={mode === active ? colors.ink : colors.surface}>
          {mode}
        </Text>
      </Touchable>
    ))}
  </View>
);

interface LinkProps {
  text: string;
  accessibilityLabel: string;
  onPress: () => void;
}
/**
 * Everything except `text` is passed on to `Touchable`, so a prop added to `LinkProps` arrives
 * there without further code. `style` comes after the spread and therefore wins.
 */
const Link = ({ text, ...props }: LinkProps) => (
  <Touchable {...props} style={styles.link}>
    <Text align="center">{text}</Text>
  </Touchable>
);

/**
 * The visible sentence is split into several elements to make two parts of it pressable, so the
 * checkbox carries the whole sentence as its spoken label. The spaces inside the texts separate
 * the pieces, as the row sets no gap.
 */
const Terms = ({ isAgreed }: { isAgreed: boolean }) => (
  <View style={styles.terms}>
    <Checkbox
      spokenLabel="I agree to the terms of service and privacy policy"
      isChecked={isAgreed}
      onCheck={() => change({ hasAgreedToTerms: !isAgreed })}
    />
    <View style={styles.termsText}>
      <Text>I agree to the </Text>
      <Touchable
        accessibilityLabel="signin-link-terms"
        onPress={() => openUrl(editionLink('terms-of-use') ?? '')}
      >
        <Text color={colors.secondaryText}>terms of service</Text>
      </Touchable>
      <Text> and </Text>
      <Touchable
        accessibilityLabel="signin-link-privacy"
        onPress={() => openUrl(editionLink('privacy') ?? '')}
      >
        <Text color={colors.secondaryText}>privacy policy</Text>
      </Touchable>
    </View>
  </View>
);

/** Whether wide screens show the form as a card in front of the edition's gradient. */
const hasBackdrop = byEdition({ abodely: true, rendo: false });

/**
 * The card fills narrow windows and stops at 500: in a window 1024 wide it is 500 wide and
 * centered. `activeTab` has to follow `tab` in the style array, since it overrides the border and
 * background colors.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.surface },
  form: { flexGrow: 1 },
  card: {
    width: '100%',
    maxWidth: 500,
    alignSelf: 'center',
    marginVertical: 50,
    backgroundColor: colors.surface,
    boxShadow: '0 2px 12px rgba(0, 0, 0, 0.2)',
  },
  banner: { paddingVertical: 12, paddingHorizontal: 15 },
  instruction: { paddingTop: 25, paddingHorizontal: 30 },
  tabs: { flexDirection: 'row' },
  tab: {
    flex: 1,
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: 1,
    borderColor: colors.ink,
    backgroundColor: colors.ink,
  },
  activeTab: { borderColor: colors.outline, backgroundColor: colors.surface },
  content: { padding: 15 },
  sensor: { marginTop: 12, alignSelf: 'center' },
  link: { padding: 12 },
  terms: { flexDirection: 'row', alignItems: 'center', paddingVertical: 8 },
  termsText: { flex: 1, flexDirection: 'row', flexWrap: 'wrap' },
  button: { marginTop: 15 },
});
