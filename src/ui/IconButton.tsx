import { StyleSheet } from 'react-native';
import type { LayoutStyle } from './layout';
import { Picture } from './Picture';
import type { PictureName } from './pictures';
import { iconButtonLabels } from './pictures/iconLabels';
import { Touchable } from './Touchable';
import { hitSlopFor } from './theme';

export interface IconButtonProps {
  icon: PictureName;
  onPress?: () => void;
  disabled?: boolean;
  accessibilityLabel?: string;
  /** Read by the screen reader on phones, in place of the icon's default label. */
  spokenLabel?: string;
  /** The space around the icon, in points. It belongs to the area that can be tapped. */
  padding?: number;
  style?: LayoutStyle;
}

export const IconButton = ({
  icon,
  spokenLabel = iconButtonLabels[icon],
  padding = 20,
  style,
  ...props
}: IconButtonProps) => (
  <Touchable
    {...props}
    spokenLabel={spokenLabel}
    hitSlop={hitSlopFor(smallestIcon + 2 * padding)}
    style={[styles.button, { padding }, style, props.disabled && styles.disabled]}
  >
    <Picture name={icon} />
  </Touchable>
);

const smallestIcon = 16;

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.4 },
});
