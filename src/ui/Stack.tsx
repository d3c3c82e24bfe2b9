import { View, type ViewProps } from 'react-native';

export interface StackProps extends ViewProps {
  /** The space between two children, in points. There is none around them. */
  gap?: number;
}

export const VerticalStack = ({ gap, style, ...props }: StackProps) => (
  <View {...props} style={[style, { flexDirection: 'column', gap }]} />
);
export const HorizontalStack = ({ gap, style, ...props }: StackProps) => (
  <View {...props} style={[style, { flexDirection: 'row', gap }]} />
);
