import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { KeyboardAvoidingView } from 'react-native-keyboard-controller';
import Animated, { FadeIn, FadeOut, ZoomIn } from 'react-native-reanimated';
import { absoluteFillStyle, colors } from '../theme';
import { Overlay } from './Overlay';
import { useBackRequest } from './useBackRequest';

export interface ModalBoxProps {
  isOpen?: boolean;
  /** Asked to close by Back, or by a tap beside the box if that closes it. Without it the box must be answered. */
  onClose?: () => void;
  closesOnBackdrop?: boolean;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A box in the middle of the screen, over a dimmed app. */
export const ModalBox = ({ isOpen = true, ...props }: ModalBoxProps) =>
  isOpen && (
    <Overlay>
      <OpenBox {...props} />
    </Overlay>
  );

function OpenBox({ onClose, closesOnBackdrop, children, style }: Omit<ModalBoxProps, 'isOpen'>) {
  useBackRequest(() => onClose?.());
  return (
    <Animated.View entering={FadeIn.duration(200)} exiting={FadeOut.duration(150)} style={absoluteFillStyle}>
      <Pressable
        accessible={false}
        tabIndex={-1}
        style={styles.backdrop}
        onPress={() => closesOnBackdrop && onClose?.()}
      />
      <KeyboardAvoidingView behavior="padding" pointerEvents="box-none" style={styles.middle}>
        <Animated.View entering={ZoomIn.duration(200)}>
          <View role="dialog" aria-modal style={[styles.box, style]}>
            {children}
          </View>
        </Animated.View>
      </KeyboardAvoidingView>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  backdrop: { ...absoluteFillStyle, backgroundColor: 'rgba(0,0,0,0.5)' },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  box: { backgroundColor: colors.surface, borderRadius: 3, overflow: 'hidden' },
});
