import { Text as PlatformText, type TextProps as PlatformTextProps, type TextStyle } from 'react-native';
import { type TextKind, textStyles } from './theme';

export interface TextProps extends PlatformTextProps {
  kind?: TextKind;
  size?: number;
  color?: string;
  align?: TextStyle['textAlign'];
}

/** All text of the app. It keeps the design's sizes whatever the system's font scale says. */
export function Text({ kind = 'probaRegularText', size, color, align, style, ...props }: TextProps) {
  return (
    <PlatformText
      allowFontScaling={false}
      {...props}
      style={[
        textStyles[kind],
        size !== undefined && { fontSize: size },
        color !== undefined && { color },
        align !== undefined && { textAlign: align },
        style,
      ]}
    />
  );
}
