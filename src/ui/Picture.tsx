import { Image, type ImageStyle, type StyleProp } from 'react-native';
import Animated from 'react-native-reanimated';
import { labelProps } from './labelProps';
import { type PictureName, pictureSource } from './pictures';
import { iconLabels } from './pictures/iconLabels';

export interface PictureProps {
  name: PictureName;
  /** Sets both width and height. If all three are omitted, the picture has its original size. */
  size?: number;
  width?: number;
  height?: number;
  /** Fills the shape of the picture with this one colour. */
  tint?: string;
  accessibilityLabel?: string;
  style?: StyleProp<ImageStyle>;
}

/** A picture that is part of the app. If its name starts with "spinner", it rotates. */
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
