import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from './Text';
import { colors } from './theme';

const states = {
  offline: { text: 'You are offline', background: colors.ink, color: colors.surface },
  connecting: { text: 'Connecting...', background: '#FCE83A', color: colors.black },
  connected: { text: 'You are connected', background: '#56F000', color: colors.black },
};

/**
 * Returns which notice the bar shows, or null if the bar is hidden. `online` is null while the app is
 * reconnecting.
 */
function useConnectionNotice(online: boolean | null): keyof typeof states | null {
  const [hasShownReconnect, setHasShownReconnect] = useState(true);
  if (online !== true && hasShownReconnect) setHasShownReconnect(false);
  useEffect(() => {
    if (online !== true || hasShownReconnect) return;
    const timer = setTimeout(() => setHasShownReconnect(true), 2000);
    return () => clearTimeout(timer);
  }, [online, hasShownReconnect]);
  if (online) return hasShownReconnect ? null : 'connected';
  return online === null ? 'connecting' : 'offline';
}

/** Shows while there is no connection, and for 2 seconds after its return. */
export function ConnectionStatusBar({ online }: { online: boolean | null }) {
  const notice = useConnectionNotice(online);
  const { bottom } = useSafeAreaInsets();
  if (!notice) return null;
  const { text, background, color } = states[notice];
  return (
    <View
      pointerEvents="none"
      accessibilityLiveRegion="polite"
      style={[styles.bar, { backgroundColor: background, paddingBottom: 8 + bottom }]}
    >
      <Text kind="probaSemiboldText" color={color}>
        {text}
      </Text>
    </View>
  );
}

/** The height of the bar without the phone's lower safe area, plus a little space. In points. */
const BAR_HEIGHT = 40;

/** Adds the bar's height to the phone's lower safe area, so that the bar covers no content of the app. */
export function ConnectionBarInsetsProvider({
  online,
  children,
}: {
  online: boolean | null;
  children: ReactNode;
}) {
  const insets = useSafeAreaInsets();
  const isBarShown = useConnectionNotice(online) !== null;
  return (
    <SafeAreaInsetsContext value={isBarShown ? { ...insets, bottom: insets.bottom + BAR_HEIGHT } : insets}>
      {children}
    </SafeAreaInsetsContext>
  );
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', left: 0, right: 0, bottom: 0, paddingTop: 8, alignItems: 'center' },
});
