/*
 * Draws the bar below the camera view, with the two side icons turning to suit how the phone is
 * held. The gravity hook feeds the upper edge into state, which becomes one rotation shared by
 * both turning buttons. The bar owns no camera state: the flash flag comes in as a prop, and every
 * press goes back to the parent through a callback.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type GravityOrientation, useGravityOrientation } from '@/device/useGravityOrientation';
import { CameraShutterButton, IconButton, type IconButtonProps } from '@/ui';
import { colors, isSmallScreen } from '@/ui/theme';

interface ControlsBarProps {
  isFlashOn: boolean;
  onGallery: () => void;
  /**
   * While the camera is refused, CaptureScreen passes its library picker here, so the shutter
   * still leads to a photo.
   */
  onShutter: () => void;
  onFlash: () => void;
}

/** Photo library, shutter and flash. The icons stay upright when the phone is turned. */
export function ControlsBar({ isFlashOn, onGallery, onShutter, onFlash }: ControlsBarProps) {
  const { bottom } = useSafeAreaInsets();
  const [upperEdge, setUpperEdge] = useState<GravityOrientation>('TOP');
  useGravityOrientation(setUpperEdge);
  // LEFT and RIGHT give quarter turns in opposite directions. Any other edge, like the initial
  // TOP, leaves the icons unturned.
  const rotate = upperEdge === 'LEFT' ? '90deg' : upperEdge === 'RIGHT' ? '-90deg' : '0deg';
  // The safe area inset replaces the default padding instead of adding to it: an inset of 34 gives
  // 34, an inset of 0 gives 15.
  return (
    <View style={[styles.bar, { paddingBottom: bottom || 15 }]}>
      <TurningButton
        rotate={rotate}
        icon="photo-library-large"
        accessibilityLabel="photo-preview-gallery-button"
        onPress={onGallery}
      />
      <CameraShutterButton onPress={onShutter} />
      <TurningButton
        rotate={rotate}
        icon={isFlashOn ? 'flash-on' : 'flash-off'}
        accessibilityLabel="photo-preview-flash-button"
        onPress={onFlash}
      />
    </View>
  );
}

const TurningButton = ({ rotate, ...button }: IconButtonProps & { rotate: string }) => (
  <Animated.View style={[styles.turning, { transform: [{ rotate }] }]}>
    <IconButton {...button} padding={10} />
  </Animated.View>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    alignItems: 'center',
    paddingTop: 15,
    backgroundColor: colors.ink,
  },
  turning: {
    width: isSmallScreen ? 56 : 66,
    alignItems: 'center',
    transitionProperty: 'transform',
    transitionDuration: 100,
    transitionTimingFunction: 'linear',
  } as object,
});
