import { Image, type ImageStyle, type StyleProp } from 'react-native';
import type { SvgFromMarkupProps } from './SvgFromMarkup';

/** As an image: drawings on one page would share the names of their colour gradients. */
export const SvgFromMarkup = ({ svg, width, height, style }: SvgFromMarkupProps) => (
  <Image
    source={{ uri: `data:image/svg+xml,${encodeURIComponent(svg)}` }}
    resizeMode="contain"
    style={[{ width, height }, style as StyleProp<ImageStyle>]}
  />
);
