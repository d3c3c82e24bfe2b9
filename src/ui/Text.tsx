import { Text as PlatformText, type TextProps as PlatformTextProps, type TextStyle } from 'react-native';
import { type TextKind, textStyles } from './theme';

export interface TextProps extends PlatformTextProps {
  kind?: TextKind;
  size?: number;
  color?: string;
  align?: TextStyle['textAlign'];
}

/** The component for all text of the app. The font size does not follow the system's font scale. */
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
