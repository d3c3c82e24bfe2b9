/*
 * Renders a round button whose inner shape and spoken label follow `isRecording`. It keeps no
 * state: a press only calls `onPress`, and the shape changes when the caller passes a new
 * `isRecording`.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { type CSSAnimationKeyframes, type CSSAnimationProperties } from 'react-native-reanimated';
import { Touchable } from './Touchable';
import { absoluteFillStyle, colors, isSmallScreen } from './theme';

/** Takes a photo, or starts and stops a recording. While recording, a pulsing square replaces the ring. */
export const CameraShutterButton = ({
  onPress,
  isRecording,
}: {
  onPress: () => void;
  isRecording?: boolean;
}) => (
  <Touchable
    accessibilityLabel="camera-take-photo-button"
    spokenLabel={isRecording ? 'Stop recording' : 'Shutter'}
    onPress={onPress}
    style={styles.disc}
  >
    {isRecording ? <Animated.View style={[styles.square, pulsing]} /> : <View style={styles.ring} />}
  </Touchable>
);

/**
 * The margin sets the size of the square. In the 66-point disc, 15 leaves 36 points and 17 leaves
 * 32, so the square shrinks a little as it becomes opaque. The first and last frames are equal, or
 * each repeat would start with a jump.
 */
const pulse: CSSAnimationKeyframes = {
  '0%': { margin: 15, opacity: 0.7 },
  '43%': { margin: 17, opacity: 1 },
  '100%': { margin: 15, opacity: 0.7 },
};
const pulsing: CSSAnimationProperties = {
  animationName: pulse,
  animationDuration: '0.7s',
  animationIterationCount: 'infinite',
};

const diameter = isSmallScreen ? 56 : 66;
const styles = StyleSheet.create({
  disc: {
    width: diameter,
    height: diameter,
    borderRadius: diameter / 2,
    backgroundColor: colors.surface,
  },
  ring: {
    ...absoluteFillStyle,
    margin: 5,
    borderWidth: 1,
    borderColor: colors.ink,
    borderRadius: diameter / 2,
  },
  square: { ...absoluteFillStyle, margin: 15, borderRadius: 2, backgroundColor: colors.ink },
});
