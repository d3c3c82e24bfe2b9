import { StyleSheet, View } from 'react-native';
import { SecondaryButton } from './Buttons';
import { Text } from './Text';

interface NotLoadedProps {
  /** "group". */
  what: string;
  onRetry: () => void;
}

/** In place of what a screen is there to show. */
export const NotLoaded = ({ what, onRetry }: NotLoadedProps) => (
  <View style={styles.message}>
    <Text align="center">This {what} could not be loaded.</Text>
    <SecondaryButton content="TRY AGAIN" accessibilityLabel="error-retry-button" onPress={onRetry} />
  </View>
);

const styles = StyleSheet.create({ message: { margin: 15, marginTop: 30, gap: 15 } });
