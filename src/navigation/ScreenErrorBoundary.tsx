import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors, ErrorBoundary, PrimaryButton, ScreenHeader, Text } from '@/ui';

/** If a screen fails to render, this shows an error message in its place. The Back button still works. */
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
