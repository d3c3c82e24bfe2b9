import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LayoutStyle } from './layout';
import { Text } from './Text';
import { colors, isSmallScreen, shadowCardStyle } from './theme';

interface SectionCardProps {
  label: string;
  children: ReactNode;
  style?: LayoutStyle;
}
/** A white part of a page, with a small heading at its top. */
export const SectionCard = ({ label, children, style }: SectionCardProps) => (
  <View style={[styles.section, style]}>
    <Text kind="bodyLightText" size={isSmallScreen ? 10 : 14} style={styles.heading}>
      {label}
    </Text>
    {children}
  </View>
);

/** A white panel that stands out from the page. */
export const ShadowCard = ({ children, style }: { children: ReactNode; style?: LayoutStyle }) => (
  <View style={[shadowCardStyle, styles.padded, style]}>{children}</View>
);

const padding = isSmallScreen ? 10 : 15;
const styles = StyleSheet.create({
  section: { backgroundColor: colors.surface, padding },
  heading: { marginBottom: 15 },
  padded: { padding },
});
