import { ActivityIndicator, StyleSheet } from 'react-native';
import { NotLoaded } from './NotLoaded';
import { colors } from './theme';

interface PendingProps {
  isLoading: boolean;
  /** "item". */
  what: string;
  onRetry: () => void;
}

/** In place of a record that a screen does not have: on its way, or not to be had. */
export const Pending = ({ isLoading, what, onRetry }: PendingProps) =>
  isLoading ? (
    <ActivityIndicator size="large" color={colors.secondaryText} style={styles.spinner} />
  ) : (
    <NotLoaded what={what} onRetry={onRetry} />
  );

const styles = StyleSheet.create({ spinner: { margin: 40 } });
