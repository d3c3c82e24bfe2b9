import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { editionName } from '@/config';
import { OutlinedButton } from './Buttons';
import { Picture } from './Picture';
import { PictureBackground } from './PictureBackground';
import { Text } from './Text';
import { isSmallScreen, onGradientTextStyle } from './theme';

interface SplashSpinnerProps {
  /** If given, the screen reports that the backend does not answer, and has a button that calls this. */
  onRetry?: () => void;
  children?: ReactNode;
}

/** Shown while the app starts, and behind the dialog that asks the user to update the app. */
export function SplashSpinner({ onRetry, children }: SplashSpinnerProps) {
  const { top } = useSafeAreaInsets();
  return (
    <PictureBackground name="loading-spinner-background" style={[styles.page, { paddingTop: top }]}>
      <View style={styles.half} />
      <Picture name="spinner-large-light" />
      <View style={styles.half} accessibilityLiveRegion="polite">
        {onRetry && (
          <View style={styles.notice}>
            <Text
              kind="probaMediumText"
              size={isSmallScreen ? 15 : 17}
              align="center"
              style={onGradientTextStyle}
            >
              {`We can't reach ${editionName}. We'll keep trying.`}
            </Text>
            <OutlinedButton kind="light" content="TRY AGAIN" onPress={onRetry} style={styles.retry} />
          </View>
        )}
      </View>
      {children}
    </PictureBackground>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center' },
  // Two equal halves keep the spinner in its place when the notice appears.
  half: { flex: 1, alignSelf: 'stretch' },
  notice: { alignItems: 'center', gap: 20, paddingTop: 30, paddingHorizontal: 15 },
  retry: { width: 220 },
});
