import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from './Text';
import { colors } from './theme';

const states = {
  offline: { text: 'You are offline', background: colors.ink, color: colors.surface },
  connecting: { text: 'Connecting...', background: '#FCE83A', color: '#000000' },
  connected: { text: 'You are connected', background: '#56F000', color: '#000000' },
};

/** `online` is null while a connection that came back is being confirmed. Its return is told for 2 seconds. */
export function ConnectionStatusBar({ online }: { online: boolean | null }) {
  const [isReturnTold, setReturnTold] = useState(true);
  if (online !== true && isReturnTold) setReturnTold(false);
  useEffect(() => {
    if (online !== true || isReturnTold) return;
    const timer = setTimeout(() => setReturnTold(true), 2000);
    return () => clearTimeout(timer);
  }, [online, isReturnTold]);

  const { bottom } = useSafeAreaInsets();
  if (online && isReturnTold) return null;
  const { text, background, color } =
    states[online ? 'connected' : online === null ? 'connecting' : 'offline'];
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

const styles = StyleSheet.create({
  bar: { position: 'absolute', left: 0, right: 0, bottom: 0, paddingTop: 8, alignItems: 'center' },
});
