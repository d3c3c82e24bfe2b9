/*
 * Tells the user that a search came up empty; `polite` lets a screen reader finish speaking first.
 */
import { StyleSheet } from 'react-native';
import { colors, Text } from '@/ui';

export const NothingFound = () => (
  <Text align="center" color={colors.secondaryText} accessibilityLiveRegion="polite" style={styles.text}>
    Nothing was found.
  </Text>
);

const styles = StyleSheet.create({ text: { margin: 30 } });
