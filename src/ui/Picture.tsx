import { Image, type ImageStyle, type StyleProp } from 'react-native';
import Animated from 'react-native-reanimated';
import { labelProps } from './labelProps';
import { type PictureName, pictureSource } from './pictures';
import { iconLabels } from './pictures/iconLabels';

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
  const ImageView = isSpinner ? Animated.Image : Image;
  return (
    <ImageView
      {...labelProps(accessibilityLabel, iconLabels[name])}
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
