import { Image, type ImageStyle, type StyleProp } from 'react-native';
import Animated from 'react-native-reanimated';
import { named } from './named';
import { type PictureName, pictureSource } from './pictures';
import { signWords } from './pictures/words';

export interface PictureProps {
  name: PictureName;
  /** Width and height; without any it shows at its own size. */
  size?: number;
  width?: number;
  height?: number;
  /** Draws its shape in one colour. */
  tint?: string;
  accessibilityLabel?: string;
  style?: StyleProp<ImageStyle>;
}

/** A picture of the app. The spinners turn. */
export function Picture({
  name,
  size,
  width = size,
  height = size,
  tint,
  accessibilityLabel,
  style,
}: PictureProps) {
  const isSpinner = name.startsWith('spinner');
  const View = isSpinner ? Animated.Image : Image;
  return (
    <View
      {...named(accessibilityLabel, signWords[name])}
      source={pictureSource(name)}
      resizeMode="contain"
      tintColor={tint}
      style={[
        width !== undefined && { width },
        height !== undefined && { height },
        isSpinner && turning,
        style,
      ]}
    />
  );
}

const turning = {
  animationName: { to: { transform: [{ rotate: '360deg' }] } },
  animationDuration: '0.8s',
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
} as const;
