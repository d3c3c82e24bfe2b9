import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from './Text';
import { borderBottomStyle, colors } from './theme';

export interface LabelValueRowProps {
  label: string;
  text?: string;
  /** In place of the text. */
  content?: ReactNode;
  accessibilityLabel?: string;
}

export const LabelValueRow = ({ label, text, content, accessibilityLabel }: LabelValueRowProps) => (
  <View style={styles.row} accessibilityLabel={accessibilityLabel}>
    <Text kind="bodyMediumText" style={styles.label}>
      {label}
    </Text>
    {content ?? (
      <Text kind="bodyRegularText" size={14} color={colors.secondaryText}>
        {text}
      </Text>
    )}
  </View>
);

const styles = StyleSheet.create({
  row: { ...borderBottomStyle, paddingVertical: 15 },
  label: { paddingBottom: 6 },
});
