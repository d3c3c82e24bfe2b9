import { StyleSheet } from 'react-native';
import type { LayoutStyle } from './layout';
import { Picture } from './Picture';
import type { PictureName } from './pictures';
import { Touchable } from './Touchable';

export interface IconButtonProps {
  icon: PictureName;
  onPress?: () => void;
  disabled?: boolean;
  accessibilityLabel?: string;
  /** Around the icon; all of it can be tapped. */
  padding?: number;
  style?: LayoutStyle;
}

export const IconButton = ({ icon, padding = 20, style, ...props }: IconButtonProps) => (
  <Touchable {...props} style={[styles.button, { padding }, style]}>
    <Picture name={icon} />
  </Touchable>
);

const styles = StyleSheet.create({ button: { alignItems: 'center', justifyContent: 'center' } });
