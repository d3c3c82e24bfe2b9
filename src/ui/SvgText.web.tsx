import { Image, type ImageStyle, type StyleProp } from 'react-native';
import type { SvgTextProps } from './SvgText';

/** As an image: drawings on one page would share the names of their colour gradients. */
export const SvgText = ({ svg, width, height, style }: SvgTextProps) => (
  <Image
    source={{ uri: `data:image/svg+xml,${encodeURIComponent(svg)}` }}
    resizeMode="contain"
    style={[{ width, height }, style as StyleProp<ImageStyle>]}
  />
);
