import { ActivityIndicator, StyleSheet } from 'react-native';
import { NotLoaded } from './NotLoaded';
import { colors } from './theme';

interface PendingProps {
  isLoading: boolean;
  /** A noun for the message, such as "item". */
  what: string;
  onRetry: () => void;
}

/** Shown in place of data that is not loaded: a spinner during loading, otherwise a message. */
export const Pending = ({ isLoading, what, onRetry }: PendingProps) =>
  isLoading ? (
    <ActivityIndicator size="large" color={colors.secondaryText} style={styles.spinner} />
  ) : (
    <NotLoaded what={what} onRetry={onRetry} />
  );

const styles = StyleSheet.create({ spinner: { margin: 40 } });
