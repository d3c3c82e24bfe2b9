/*
 * Draws a dimmed layer with a message and one button. `Overlay` renders it when its children
 * throw, and Back, Escape and the button all call the same `onClose`: the overlay's own, or else
 * the error boundary's retry.
 */
import { StyleSheet, View } from 'react-native';
import { ModalButton } from '../ModalButton';
import { Text } from '../Text';
import { absoluteFillStyle, colors } from '../theme';
import { useBackOrEscape } from './useBackOrEscape';
import { useDialogProps } from './useDialogProps';

const title = 'Something went wrong.';

/** Replaces a dialog that threw an error, so that the screen below keeps everything that was typed there. */
export function DialogErrorFallback({ onClose }: { onClose: () => void }) {
  // The dialog that threw takes its own Back handling with it, so the fallback has to register
  // again.
  useBackOrEscape(onClose);
  return (
    <View {...useDialogProps(title)} style={styles.backdrop}>
      <View style={styles.box}>
        <Text kind="probaMediumText" size={17} align="center" style={styles.title}>
          {title}
        </Text>
        <ModalButton content="OK" onPress={onClose} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    ...absoluteFillStyle,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  box: { width: 300, borderRadius: 3, overflow: 'hidden', backgroundColor: colors.surface },
  title: { padding: 30 },
});
