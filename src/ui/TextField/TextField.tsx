import { type Ref, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextInput,
  type TextInputProps,
  type TextStyle,
  View,
} from 'react-native';
import { formatWithMask } from 'react-native-mask-input';
import Animated, { type CSSTransitionProperties } from 'react-native-reanimated';
import type { LayoutStyle } from '../layout';
import { PlainTextInput } from '../PlainTextInput';
import { Text } from '../Text';
import { colors, isSmallScreen } from '../theme';
import { useDebounce } from '../useDebounce';
import { keepCursor } from './keepCursor';
import { useTypedText } from './useTypedText';

export interface TextFieldProps extends Omit<TextInputProps, 'value' | 'style' | 'onFocus' | 'onBlur'> {
  /** Shown in capitals. It is inside the empty field, and moves up when the field has the focus or a text. */
  label?: string;
  /** Read by the screen reader on phones if the field has no `label`. */
  spokenLabel?: string;
  /**
   * A new `value` replaces the text. The field itself stores what is typed, so `value` may lag behind or be
   * omitted.
   */
  value?: string | null;
  defaultValue?: string;
  /** Called with every letter. */
  onChangeText?: (text: string) => void;
  /** Called with the current text when typing pauses, and when the user leaves or submits the field. */
  onSettle?: (text: string) => void;
  onFocus?: () => void;
  onBlur?: () => void;
  error?: string | null;
  description?: string;
  optional?: boolean;
  /** "9" stands for a digit, as in "99/99/9999". With a mask, `label` is only the placeholder. */
  mask?: string;
  /** Formats the text while the user is typing. */
  format?: (text: string) => string;
  /** Formats the text when the user leaves the field. For changes that would be in the way during typing. */
  formatOnBlur?: (text: string) => string;
  ref?: Ref<TextInput>;
  /** The outermost view of the field. Use it to measure the field or to scroll to it. */
  holderRef?: Ref<View>;
  containerStyle?: LayoutStyle;
  inputStyle?: StyleProp<TextStyle>;
}

export const TextField = (props: TextFieldProps) => <Field {...props} />;

/** A text field on a panel that turns white while the field has the focus. */
export function FocusHighlightTextField({ onFocus, onBlur, ...props }: TextFieldProps) {
  const [isFocused, setFocused] = useState(false);
  return (
    <View style={[styles.panel, isFocused && styles.focusedPanel]}>
      <Field
        {...props}
        isOnPanel
        onFocus={() => {
          setFocused(true);
          onFocus?.();
        }}
        onBlur={() => {
          setFocused(false);
          onBlur?.();
        }}
      />
    </View>
  );
}

function Field({
  label = '',
  value,
  defaultValue,
  onChangeText,
  onSettle,
  onFocus,
  onBlur,
  onSubmitEditing,
  error,
  description,
  optional,
  mask,
  format = mask === undefined ? undefined : text => applyMask(text, mask),
  formatOnBlur,
  placeholder,
  holderRef,
  containerStyle,
  inputStyle,
  isOnPanel,
  ...input
}: TextFieldProps & { isOnPanel?: boolean }) {
  const [isFocused, setFocused] = useState(false);
  const typed = useTypedText(value, defaultValue);
  const settleDebounce = useDebounce<string>(500, text => onSettle?.(text));
  const { text } = typed;
  const change = (next: string) => {
    typed.type(next);
    onChangeText?.(next);
  };
  const hasFloatingLabel = mask === undefined;

  const labelColor = error ? colors.error : isFocused || text ? colors.secondaryText : colors.ink;
  const underlineInset = isOnPanel ? (isFocused ? -10 : -15) : 0;

  return (
    <View
      ref={holderRef}
      style={[containerStyle, isOnPanel && !error && !description && styles.roomForUnderline]}
    >
      <View>
        <View
          style={[
            styles.underline,
            { left: underlineInset, right: underlineInset, bottom: underlineInset },
            isFocused ? styles.focusedUnderline : error ? styles.wrongUnderline : null,
          ]}
        />
        <PlainTextInput
          {...input}
          accessibilityLabel={input.accessibilityLabel ?? (label || undefined)}
          spokenLabel={label || input.spokenLabel}
          value={text}
          placeholder={hasFloatingLabel ? (isFocused ? placeholder : undefined) : label}
          onChangeText={raw => {
            const next = format ? format(raw) : raw;
            if (format && next !== raw) keepCursor(format);
            change(next);
            settleDebounce.schedule(next);
          }}
          onFocus={() => {
            setFocused(true);
            onFocus?.();
          }}
          onBlur={() => {
            setFocused(false);
            const finished = formatOnBlur?.(text) ?? text;
            if (finished === text) settleDebounce.flush();
            else {
              settleDebounce.cancel();
              change(finished);
              onSettle?.(finished);
            }
            typed.finish();
            onBlur?.();
          }}
          onSubmitEditing={event => {
            settleDebounce.flush();
            onSubmitEditing?.(event);
          }}
          style={[styles.input, input.multiline && [styles.multiline, growing], inputStyle]}
        />
        {hasFloatingLabel && (
          <Animated.View
            pointerEvents="none"
            style={[styles.label, floating, (isFocused || text !== '') && styles.floatingLabel]}
          >
            <Text numberOfLines={1} color={labelColor}>
              {label.toUpperCase()}
            </Text>
          </Animated.View>
        )}
        {optional && text.trim() === '' && (
          <Text size={12} color={colors.secondaryText} style={styles.optional}>
            Optional
          </Text>
        )}
      </View>
      {description ? (
        <Text
          size={12}
          color={colors.secondaryText}
          style={[styles.note, isOnPanel && styles.belowPanelLine]}
        >
          {description}
        </Text>
      ) : null}
      {error ? (
        <Text
          size={12}
          color={colors.error}
          style={[styles.note, isOnPanel && !description ? styles.belowPanelLine : styles.error]}
          accessibilityLiveRegion="polite"
        >
          {error}
        </Text>
      ) : null}
    </View>
  );
}

const applyMask = (text: string, mask: string) =>
  formatWithMask({ text, mask: [...mask].map(character => (character === '9' ? /\d/ : character)) }).masked;

const floating: CSSTransitionProperties = { transitionProperty: 'transform', transitionDuration: 150 };

/** Lets an input with several lines grow with its text. Phones do so by default, browsers do not. */
const growing = { fieldSizing: 'content' } as TextStyle;

const styles = StyleSheet.create({
  panel: { paddingHorizontal: 15 },
  focusedPanel: { backgroundColor: colors.surface },
  roomForUnderline: { paddingBottom: 30 },
  underline: {
    position: 'absolute',
    height: 1,
    borderBottomWidth: 1,
    borderColor: colors.hairline,
  },
  focusedUnderline: { height: 2, borderBottomWidth: 2, borderColor: colors.link },
  wrongUnderline: { borderColor: colors.error },
  // The label lies over the upper padding of the input, so that a tap on the label reaches the input.
  input: {
    fontSize: isSmallScreen ? 13 : 15,
    minHeight: 65,
    paddingTop: 36,
    paddingBottom: 8,
    paddingHorizontal: 0,
  },
  // A margin instead of padding: lines that scroll up must not run under the label.
  multiline: { marginTop: 36, minHeight: 29, paddingTop: 0, textAlignVertical: 'top' },
  label: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: 38,
    transformOrigin: 'left',
  },
  floatingLabel: { transform: [{ translateY: -24 }, { scale: 13 / 15 }] },
  optional: { position: 'absolute', right: 0, top: 42 },
  note: { marginVertical: 6 },
  error: { marginTop: 14 },
  belowPanelLine: { marginTop: 21 },
});
