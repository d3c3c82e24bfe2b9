import type { StyleProp, ViewStyle } from 'react-native';
import { SvgXml } from 'react-native-svg';

export interface SvgFromMarkupProps {
  /** The SVG markup itself, not its address. */
  svg: string;
  width: number;
  height: number;
  /** Has no effect in browsers. */
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

export const SvgFromMarkup = ({ svg, ...props }: SvgFromMarkupProps) => <SvgXml {...props} xml={svg} />;
