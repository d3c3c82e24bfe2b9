import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Picture } from './Picture';
import { PictureBackground } from './PictureBackground';

/** The whole screen while the app starts. */
export function SplashSpinner({ children }: { children?: ReactNode }) {
  const { top } = useSafeAreaInsets();
  return (
    <PictureBackground name="loading-spinner-background" style={styles.page}>
      <View style={[styles.middle, { paddingTop: top }]}>
        <Picture name="spinner-large-light" />
      </View>
      {children}
    </PictureBackground>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
