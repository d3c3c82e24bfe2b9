import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSub } from '@/store';
import { useConnectionNotice } from './ConnectionStatusBar';
import { SvgIcon } from './SvgIcon';
import { Touchable } from './Touchable';

interface FloatingAddButtonProps {
  onPress: () => void;
  accessibilityLabel?: string;
}

/** Lies over the lower right corner of a screen, and above the bar that tells of a lost connection. */
export function FloatingAddButton(props: FloatingAddButtonProps) {
  const { bottom } = useSafeAreaInsets();
  const isBarShown = useConnectionNotice(useSub('online?')) !== null;
  return (
    <Touchable {...props} style={[styles.button, { bottom: bottom + (isBarShown ? 40 : 6) }]}>
      <SvgIcon name="additem-square-big" width={54} height={54} />
    </Touchable>
  );
}

const styles = StyleSheet.create({ button: { position: 'absolute', right: 20, zIndex: 1 } });
