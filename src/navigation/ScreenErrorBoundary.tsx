import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors, ErrorBoundary, PrimaryButton, ScreenHeader, Text } from '@/ui';

/** A fault ends the screen that has it: the way back stays. */
export const ScreenErrorBoundary = ({ children }: { children: ReactNode }) => (
  <ErrorBoundary fallback={retry => <FailedScreen onRetry={retry} />}>{children}</ErrorBoundary>
);

const FailedScreen = ({ onRetry }: { onRetry: () => void }) => (
  <>
    <ScreenHeader />
    <View style={styles.content}>
      <Text kind="bodyLightText" size={20} align="center" color={colors.secondaryText}>
        Something went wrong on this screen.
      </Text>
      <PrimaryButton content="TRY AGAIN" onPress={onRetry} />
    </View>
  </>
);

const styles = StyleSheet.create({
  content: { flex: 1, justifyContent: 'center', gap: 30, padding: 30, backgroundColor: colors.ground },
});
