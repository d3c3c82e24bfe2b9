/*
 * Shows the support address as a link that dispatches an `email` event with the message already
 * filled in from the form.
 */
import { StyleSheet } from 'react-native';
import { supportEmail } from '@/config';
import { dispatch, useSub } from '@/store';
import { colors, Text } from '@/ui';
import type { SignInForm } from './signIn';

/** A link for an e-mail to the support team, shown in editions of the app without a support chat. */
export function SupportEmailLine({ form: { requestedEmail, mode } }: { form: SignInForm }) {
  // If there is no value, the body ends with empty brackets.
  const email = useSub('email-field-value');
  // A requested e-mail outranks the mode, which is still set then: 'reset' during 'Log In' gives
  // 'my login', not 'logging in'.
  const subject = requestedEmail ? 'my login' : mode === 'Log In' ? 'logging in' : 'creating an app account';
  const write = () =>
    dispatch([
      'email',
      {
        emails: [supportEmail],
        subject: 'The Rendo App - Account Help',
        body: `Hello Rendo App! I have a question about ${subject}.\n\n[${email ?? ''}]`,
      },
    ]);
  return (
    <Text align="center" style={styles.line}>
      {'Contact '}
      <Text accessibilityRole="link" color={colors.primary} onPress={write}>
        {supportEmail}
      </Text>
      {requestedEmail && " if you don't receive the email or need more help."}
    </Text>
  );
}

const styles = StyleSheet.create({ line: { padding: 12 } });
