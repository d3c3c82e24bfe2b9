import type { Ref } from 'react';
import { StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { named } from './named';
import { colors, type TextKind, textStyles } from './theme';

interface PlainTextInputProps extends TextInputProps {
  kind?: TextKind;
  /** Its visible label, which is read out on phones. */
  words?: string;
  ref?: Ref<TextInput>;
}

/**
 * What all fields type in: the app's own text without any frame, as what stands around it shows the focus. It
 * keeps the design's sizes whatever the system's font scale says.
 */
export const PlainTextInput = ({
  kind = 'probaRegularText',
  accessibilityLabel,
  words,
  style,
  ...props
}: PlainTextInputProps) => (
  <TextInput
    allowFontScaling={false}
    placeholderTextColor={colors.secondaryText}
    {...named(accessibilityLabel, words)}
    {...props}
    style={[textStyles[kind], styles.frameless, style]}
  />
);

// Browsers frame an input while it has the focus.
const styles = StyleSheet.create({ frameless: { outlineStyle: 'solid', outlineWidth: 0 } });
