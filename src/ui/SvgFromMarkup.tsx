import type { StyleProp, ViewStyle } from 'react-native';
import { SvgXml } from 'react-native-svg';

export interface SvgFromMarkupProps {
  /** An SVG document. */
  svg: string;
  width: number;
  height: number;
  /** Read out on phones. */
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

export const SvgFromMarkup = ({ svg, ...props }: SvgFromMarkupProps) => <SvgXml {...props} xml={svg} />;
