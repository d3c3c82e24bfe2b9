/*
 * Draws a gradient bar with a centred title between two icon buttons, one opening the drawer and
 * the other navigating home.
 */
import { StatusBar } from 'expo-status-bar';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { navigateToRoute, useDrawer } from '@/routes';
import { EditionGradient } from './EditionGradient';
import { IconButton } from './IconButton';
import { absoluteFillStyle } from './theme';

/** The bar above a group's screen, with a button for the drawer and one for the home screen. */
export function HeaderWithDrawerButton({ title }: { title?: ReactNode }) {
  // Applied as padding inside the gradient, so the colours also fill the area behind the status
  // bar.
  const { top } = useSafeAreaInsets();
  const drawer = useDrawer();
  return (
    <EditionGradient style={{ paddingTop: top }}>
      <StatusBar style="light" />
      <View style={styles.row}>
        <View pointerEvents="box-none" style={styles.title}>
          {title}
        </View>
        <IconButton icon="drawer-menu" accessibilityLabel="nav-back-button" onPress={drawer.open} />
        <IconButton
          icon="nav-home"
          accessibilityLabel="nav-back-button"
          onPress={() => navigateToRoute('home')}
        />
      </View>
    </EditionGradient>
  );
}

/**
 * The title covers the whole row, so it is centred regardless of the buttons. Its side padding of
 * 65 keeps long titles clear of them, and the buttons come later in the row, so they lie on top.
 */
const styles = StyleSheet.create({
  row: { minHeight: 64, flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  title: { ...absoluteFillStyle, paddingHorizontal: 65, alignItems: 'center', justifyContent: 'center' },
});
