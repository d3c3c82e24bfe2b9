import { Image, type ImageStyle, type StyleProp } from 'react-native';
import type { SvgFromMarkupProps } from './SvgFromMarkup';

/**
 * Shows the drawing as an image rather than as an `<svg>` element of the page. Gradients in several drawings
 * can have the same id, and within one page, the browser would confuse them.
 */
export const SvgFromMarkup = ({ svg, width, height, style }: SvgFromMarkupProps) => (
  <Image
    source={{ uri: `data:image/svg+xml,${encodeURIComponent(svg)}` }}
    resizeMode="contain"
    style={[{ width, height }, style as StyleProp<ImageStyle>]}
  />
);
