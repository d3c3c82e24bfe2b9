/*
 * Floats the support chat button in the bottom right corner, 15 above the safe area: with an inset
 * of 34 it sits at 49. It renders nothing where `offers.supportChat` is off.
 */
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { offers } from '@/config';
import { openSupportChat } from '@/features/support/contactSupport';
import { IconButton } from '@/ui';

export function ChatButton() {
  const { bottom } = useSafeAreaInsets();
  if (!offers.supportChat) return null;
  return (
    <IconButton
      icon="intercom"
      accessibilityLabel="drawer-navigator-open-chat"
      padding={0}
      onPress={openSupportChat}
      style={[styles.button, { bottom: 15 + bottom }]}
    />
  );
}

const styles = StyleSheet.create({ button: { position: 'absolute', right: 15 } });
