/*
 * Catches errors thrown while its children render and puts a page with a header and a retry button
 * in their place. React calls `getDerivedStateFromError` to switch to that page and
 * `componentDidCatch` to report the error. Errors in event handlers or asynchronous code don't
 * arrive here.
 */
import { Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { captureException } from '@/device/crash';
import { colors, PrimaryButton, ScreenHeader, Text } from '@/ui';

/** A fault ends the screen that has it, not the app: the way back stays. */
export class ScreenBoundary extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  state = { hasFailed: false };
  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch(error: unknown) {
    captureException(error);
  }

  render() {
    // Retrying clears the flag and mounts the children anew, without their earlier state. If they
    // throw again, this page returns.
    return this.state.hasFailed ? (
      <FailedScreen onRetry={() => this.setState({ hasFailed: false })} />
    ) : (
      this.props.children
    );
  }
}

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
