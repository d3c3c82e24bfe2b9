import type { Ref } from 'react';
import { StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { labelProps } from './labelProps';
import { colors, type TextKind, textStyles } from './theme';
import { useReportFocus } from './useOtherFieldFocus';

interface PlainTextInputProps extends TextInputProps {
  kind?: TextKind;
  /** Its visible label, which is read out on phones. */
  spokenLabel?: string;
  ref?: Ref<TextInput>;
}

/**
 * What all fields type in: the app's own text without any frame, as what stands around it shows the focus. It
 * keeps the design's sizes whatever the system's font scale says.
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

// Browsers frame an input while it has the focus.
const styles = StyleSheet.create({ frameless: { outlineStyle: 'solid', outlineWidth: 0 } });
