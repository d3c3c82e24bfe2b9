import type { ReactNode } from 'react';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { KeyboardProvider } from 'react-native-keyboard-controller';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { OverlayHost } from './overlay/Overlay';

/** What the controls need around the app. */
export const UiRoot = ({ children }: { children: ReactNode }) => (
  <GestureHandlerRootView>
    <SafeAreaProvider>
      <KeyboardProvider>
        <OverlayHost>{children}</OverlayHost>
      </KeyboardProvider>
    </SafeAreaProvider>
  </GestureHandlerRootView>
);
