import type { Ref } from 'react';
import { StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { labelProps } from './labelProps';
import { colors, type TextKind, textStyles } from './theme';
import { useReportFocus } from './useOtherFieldFocus';

interface PlainTextInputProps extends TextInputProps {
  kind?: TextKind;
  /** The field's visible label. Read by the screen reader on phones. */
  spokenLabel?: string;
  ref?: Ref<TextInput>;
}

/**
 * The text input inside every field. It has no frame, because the field around it shows the focus. Its font
 * size does not follow the system's font scale.
 */
export function PlainTextInput({
  kind = 'probaRegularText',
  accessibilityLabel,
  spokenLabel,
  onFocus,
  style,
  ...props
}: PlainTextInputProps) {
  const reportFocus = useReportFocus();
  return (
    <TextInput
      allowFontScaling={false}
      placeholderTextColor={colors.secondaryText}
      {...labelProps(accessibilityLabel, spokenLabel)}
      {...props}
      onFocus={event => {
        reportFocus();
        onFocus?.(event);
      }}
      style={[textStyles[kind], styles.frameless, style]}
    />
  );
}

// Removes the frame that browsers draw around an input with the focus.
const styles = StyleSheet.create({ frameless: { outlineStyle: 'solid', outlineWidth: 0 } });
