import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from './Buttons';
import { Picture } from './Picture';
import { Text } from './Text';
import { colors } from './theme';

interface NotLoadedProps {
  /** A noun for the message, such as "group". */
  what: string;
  onRetry: () => void;
}

/** Shown in place of data that could not be loaded. */
export const NotLoaded = ({ what, onRetry }: NotLoadedProps) => (
  <View style={styles.message}>
    <Picture name="no-connection" />
    <Text size={17} color={colors.secondaryText} align="center">
      This {what} could not be loaded.
    </Text>
    <PrimaryButton
      content="TRY AGAIN"
      accessibilityLabel="error-retry-button"
      onPress={onRetry}
      style={styles.button}
    />
  </View>
);

const styles = StyleSheet.create({
  message: { alignItems: 'center', paddingHorizontal: 15, paddingVertical: 30, gap: 20 },
  button: { width: 220 },
});
