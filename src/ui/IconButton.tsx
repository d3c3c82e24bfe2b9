import { StyleSheet } from 'react-native';
import type { LayoutStyle } from './layout';
import { Picture } from './Picture';
import type { PictureName } from './pictures';
import { buttonWords } from './pictures/words';
import { Touchable } from './Touchable';
import { hitSlopFor } from './theme';

export interface IconButtonProps {
  icon: PictureName;
  onPress?: () => void;
  disabled?: boolean;
  accessibilityLabel?: string;
  /** Read out on phones in place of the icon's own words. */
  words?: string;
  /** Around the icon; all of it can be tapped. */
  padding?: number;
  style?: LayoutStyle;
}

export const IconButton = ({
  icon,
  words = buttonWords[icon],
  padding = 20,
  style,
  ...props
}: IconButtonProps) => (
  <Touchable
    {...props}
    words={words}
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
