import { StyleSheet } from 'react-native';
import { Text } from './Text';
import { colors } from './theme';

/** Shown in place of the results when a search has none. */
export const NothingFound = () => (
  <Text align="center" color={colors.secondaryText} accessibilityLiveRegion="polite" style={styles.text}>
    Nothing was found.
  </Text>
);

const styles = StyleSheet.create({ text: { margin: 30 } });
