import type { ReactNode } from 'react';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { KeyboardProvider } from 'react-native-keyboard-controller';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { OverlayHost } from './overlay/Overlay';

interface UiRootProps {
  children: ReactNode;
  /** Lies over everything, dialogs included. */
  above?: ReactNode;
}

/** What the controls need around the app. */
export const UiRoot = ({ children, above }: UiRootProps) => (
  <GestureHandlerRootView>
    <SafeAreaProvider>
      <KeyboardProvider>
        <OverlayHost>{children}</OverlayHost>
        {above}
      </KeyboardProvider>
    </SafeAreaProvider>
  </GestureHandlerRootView>
);
