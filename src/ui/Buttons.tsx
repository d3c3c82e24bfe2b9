import type { ReactNode } from 'react';
import { StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { BusyText } from './BusyText';
import type { LayoutStyle } from './layout';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { colors, onGradientTextStyle, textStyles } from './theme';

export interface ButtonProps {
  /**
   * A text, or a function that renders something else in the button's text style, such as a text with an
   * icon.
   */
  content: string | ((textStyle: TextStyle) => ReactNode);
  onPress?: () => void;
  disabled?: boolean;
  /** Shows a spinner beside the text. */
  isBusy?: boolean;
  accessibilityLabel?: string;
  style?: LayoutStyle;
}

/** The dark button, for the main action of a screen. With `onDark` it has an outline, for dark pages. */
export const PrimaryButton = ({ onDark, ...props }: ButtonProps & { onDark?: boolean }) => (
  <FilledButton
    {...props}
    look={onDark ? styles.primaryOnDark : styles.primary}
    disabledLook={styles.primaryDisabled}
    textStyle={onInk}
  />
);
/** The light button, for all actions except the main one of a screen. */
export const SecondaryButton = ({ isWhite, ...props }: ButtonProps & { isWhite?: boolean }) => (
  <FilledButton
    {...props}
    look={isWhite ? { ...styles.secondary, backgroundColor: colors.surface } : styles.secondary}
    disabledLook={styles.secondaryDisabled}
    textStyle={textStyles.probaSemiboldText}
  />
);
/** Has a frame but no fill. Use `danger` for actions that cannot be undone, `light` on coloured pages. */
export function OutlinedButton({ kind = 'usual', ...props }: ButtonProps & { kind?: keyof typeof outlines }) {
  const { frame, text } = outlines[kind];
  return (
    <FilledButton
      {...props}
      look={{ borderWidth: 1, borderColor: frame }}
      textStyle={{ ...textStyles.probaSemiboldText, ...text }}
    />
  );
}
const outlines = {
  usual: { frame: colors.ink, text: {} },
  danger: { frame: colors.ink, text: { color: colors.error } },
  light: { frame: colors.surface, text: onGradientTextStyle },
};
/** A half-transparent button, to use over pictures. */
export const TranslucentButton = (props: ButtonProps) => (
  <FilledButton {...props} look={styles.translucent} textStyle={textStyles.bodySemiboldText} />
);

interface FilledButtonProps extends ButtonProps {
  look: ViewStyle;
  disabledLook?: ViewStyle;
  textStyle: TextStyle;
}

function FilledButton({
  content,
  style,
  look,
  disabledLook,
  textStyle,
  isBusy,
  ...props
}: FilledButtonProps) {
  return (
    <Touchable
      {...props}
      aria-busy={isBusy}
      style={[styles.button, look, style, props.disabled && disabledLook]}
    >
      {typeof content === 'string' ? (
        <BusyText style={textStyle} isBusy={isBusy}>
          {content}
        </BusyText>
      ) : (
        content(textStyle)
      )}
    </Touchable>
  );
}

export interface TextButtonProps extends Omit<ButtonProps, 'content' | 'isBusy' | 'style'> {
  text: string;
  /** Read by the screen reader on phones, in place of the text. */
  spokenLabel?: string;
  textStyle?: TextStyle;
  disabledTextStyle?: TextStyle;
}

/** A button that consists only of text, as in headers. */
export function TextButton({ text, textStyle, disabledTextStyle, ...props }: TextButtonProps) {
  return (
    <Touchable {...props} style={styles.textButton}>
      <Text style={props.disabled ? disabledTextStyle : textStyle}>{text}</Text>
    </Touchable>
  );
}

const onInk: TextStyle = { ...textStyles.probaSemiboldText, color: colors.onInk };

const styles = StyleSheet.create({
  button: {
    minHeight: 44,
    borderRadius: 3,
    paddingVertical: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
  primary: { backgroundColor: colors.ink },
  primaryOnDark: { backgroundColor: colors.ink, borderWidth: 1, borderColor: colors.onInk },
  primaryDisabled: { backgroundColor: 'rgba(32,38,45,0.6)' },
  secondary: { backgroundColor: colors.ground, borderWidth: 1, borderColor: colors.hairline },
  secondaryDisabled: { opacity: 0.6 },
  translucent: {
    backgroundColor: 'rgba(255,255,255,0.65)',
    borderWidth: 1,
    borderColor: colors.outline,
  },
  textButton: { padding: 15 },
});
