import type { ReactNode } from 'react';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { KeyboardProvider } from 'react-native-keyboard-controller';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { ConnectionBarInsetsProvider, ConnectionStatusBar } from './ConnectionStatusBar';
import { OverlayHost } from './overlay/Overlay';

interface UiRootProps {
  children: ReactNode;
  /** False without a connection, null while connecting. A bar at the bottom of the app reports both. */
  online?: boolean | null;
}

/** The providers that the components of `ui` need around the app. */
export const UiRoot = ({ children, online = true }: UiRootProps) => (
  <GestureHandlerRootView>
    <SafeAreaProvider>
      <KeyboardProvider>
        <ConnectionBarInsetsProvider online={online}>
          <OverlayHost>{children}</OverlayHost>
        </ConnectionBarInsetsProvider>
        <ConnectionStatusBar online={online} />
      </KeyboardProvider>
    </SafeAreaProvider>
  </GestureHandlerRootView>
);
