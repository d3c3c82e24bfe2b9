import type { ReactNode } from 'react';
import { ImageBackground, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Picture } from './Picture';
import { pictureSource } from './pictures';

/** The whole screen while the app starts. */
export function SplashSpinner({ children }: { children?: ReactNode }) {
  const { top } = useSafeAreaInsets();
  return (
    <ImageBackground
      source={pictureSource('loading-spinner-background')}
      resizeMode="cover"
      style={styles.page}
    >
      <View style={[styles.middle, { paddingTop: top }]}>
        <Picture name="spinner-large-light" />
      </View>
      {children}
    </ImageBackground>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
