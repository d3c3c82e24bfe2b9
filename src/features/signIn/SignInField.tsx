/*
 * Provides the e-mail and password inputs for signing in, both built on one private Field that
 * draws the icon, the text input and an optional button. The two public components supply the
 * keyboard, autofill and label settings, and the caller holds the value. Text flows from the input
 * to useTypedText and to the caller's onChangeText.
 */
import { type ReactNode, type Ref, useState } from 'react';
import { StyleSheet, type TextInput, type TextInputProps, View } from 'react-native';
import { colors, hitSlopFor, Picture, PlainTextInput, SvgIcon, Touchable } from '@/ui';
import { useTypedText } from '@/ui/TextField/useTypedText';

/**
 * Makes the value and its handler required, and leaves out `style`, as the look is fixed by Field.
 */
interface SignInFieldProps extends Omit<TextInputProps, 'value' | 'style'> {
  value: string;
  onChangeText: (text: string) => void;
  ref?: Ref<TextInput>;
}

/**
 * The caller's props are spread last, so they can replace the defaults, such as the accessibility
 * label or the placeholder.
 */
export const EmailField = (props: SignInFieldProps) => (
  <Field
    icon="login-email"
    accessibilityLabel="reset-password-input-login-email"
    spokenLabel="Email"
    placeholder="you@example.com"
    keyboardType="email-address"
    textContentType="emailAddress"
    autoComplete="email"
    {...props}
  />
);

export function PasswordField(props: SignInFieldProps) {
  // Starts hidden and belongs to this mounted field, so a password is hidden again when the screen
  // is opened anew.
  const [isShown, setShown] = useState(false);
  return (
    <Field
      icon="login-password"
      accessibilityLabel="signin-input-password"
      spokenLabel="Password"
      placeholder="your password"
      textContentType="password"
      autoComplete="password"
      secureTextEntry={!isShown}
      {...props}
    >
      <Touchable onPress={() => setShown(!isShown)} hitSlop={hitSlopFor(30, 48)} style={styles.eye}>
        <SvgIcon name={isShown ? 'eyeball-show' : 'eyeball-hide'} width={20} height={20} />
      </Touchable>
    </Field>
  );
}

interface FieldProps extends SignInFieldProps {
  icon: 'login-email' | 'login-password';
  spokenLabel: string;
  /** Shown over the right end of the text field. */
  children?: ReactNode;
}
function Field({ icon, value, onChangeText, children, ...input }: FieldProps) {
  // The input displays the text held by this hook, not `value` itself.
  const typed = useTypedText(value, undefined);
  return (
    <View style={styles.row}>
      <View style={styles.icon}>
        <Picture name={icon} />
      </View>
      <PlainTextInput
        autoCapitalize="none"
        autoCorrect={false}
        placeholderTextColor="#767373"
        {...input}
        value={typed.text}
        onChangeText={text => {
          // Both calls are needed: the first updates what the input displays, the second tells the
          // caller.
          typed.type(text);
          onChangeText(text);
        }}
        onBlur={typed.finish}
        style={[styles.input, children !== undefined && styles.inputWithButton]}
      />
      {children}
    </View>
  );
}

/**
 * The eye button lies over the input and takes up 4 + 30 = 34 points at its right end. The right
 * padding of 36 in `inputWithButton` keeps long passwords from running beneath it, so change these
 * numbers together.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    marginVertical: 8,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: 3,
    backgroundColor: '#F1F1F1',
    overflow: 'hidden',
  },
  icon: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  input: {
    fontSize: 17,
    flex: 1,
    minWidth: 0,
    paddingHorizontal: 12,
    paddingVertical: 0,
    backgroundColor: colors.surface,
  },
  inputWithButton: { paddingRight: 36 },
  eye: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 4,
    width: 30,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
