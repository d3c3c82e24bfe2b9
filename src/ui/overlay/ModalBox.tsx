import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { KeyboardAvoidingView } from 'react-native-keyboard-controller';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';
import { Touchable } from '../Touchable';
import { absoluteFillStyle, colors } from '../theme';
import { Overlay } from './Overlay';
import { useBackOrEscape } from './useBackOrEscape';
import { useDialogProps } from './useDialogProps';

export interface ModalBoxProps {
  /** The name of the dialog for screen readers. It is not visible: the box shows only its children. */
  title: string;
  isOpen?: boolean;
  /**
   * Called by Android's Back and, with `closesOnBackdrop`, by a tap beside the box. If omitted, the user has
   * to choose one of the box's buttons.
   */
  onClose?: () => void;
  closesOnBackdrop?: boolean;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A box in the middle of the screen, over a dimmed app. */
export const ModalBox = ({ isOpen = true, ...props }: ModalBoxProps) =>
  isOpen && (
    <Overlay onClose={props.onClose}>
      <OpenBox {...props} />
    </Overlay>
  );

function OpenBox({ title, onClose, closesOnBackdrop, children, style }: Omit<ModalBoxProps, 'isOpen'>) {
  const dialog = useDialogProps(title);
  useBackOrEscape(() => onClose?.());
  // The backdrop and the box each need a parent view of their own. Otherwise browsers show them wrongly while
  // they fade out.
  return (
    <View style={absoluteFillStyle}>
      <View style={absoluteFillStyle}>
        <Animated.View
          entering={FadeIn.duration(200)}
          exiting={FadeOut.duration(150)}
          style={styles.backdrop}
        >
          <Touchable
            role="none"
            accessible={false}
            focusable={false}
            style={styles.beside}
            onPress={() => closesOnBackdrop && onClose?.()}
          />
        </Animated.View>
      </View>
      <KeyboardAvoidingView behavior="padding" pointerEvents="box-none" style={styles.middle}>
        <Animated.View entering={FadeIn.duration(200)} exiting={FadeOut.duration(150)}>
          <View {...dialog} style={[styles.box, style]}>
            {children}
          </View>
        </Animated.View>
      </KeyboardAvoidingView>
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: { ...absoluteFillStyle, backgroundColor: 'rgba(0,0,0,0.5)' },
  beside: { flex: 1 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  box: { backgroundColor: colors.surface, borderRadius: 3, overflow: 'hidden' },
});
