/*
 * Renders a menu panel at the top of an overlay, above a faint backdrop. `TopMenu` supplies the
 * overlay, and the inner component adds the dialog props, the back or Escape handling, the
 * animations and the entries. The caller owns the open state: nothing here hides the menu, so
 * `onClose` must make the caller stop rendering it.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { FadeIn, FadeOut, SlideInUp, SlideOutUp } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IconButton } from './IconButton';
import { Overlay } from './overlay/Overlay';
import { useBackOrEscape } from './overlay/useBackOrEscape';
import { useDialogProps } from './overlay/useDialogProps';
import { Picture } from './Picture';
import type { PictureName } from './pictures';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { absoluteFillStyle, borderBottomStyle, colors, raisedShadowStyle } from './theme';

export interface MenuEntry {
  /**
   * Also the React key of the entry, so two entries of one menu must not share a label.
   */
  label: string;
  icon: PictureName;
  accessibilityLabel: string;
  onPress: () => void;
}

export interface TopMenuProps {
  entries: readonly MenuEntry[];
  /** The accessibility label of the button that closes the menu. */
  closeLabel: string;
  /**
   * Called by the close button, and by a tap on an entry before its action runs. It is also handed
   * to the overlay and to the back or Escape hook.
   */
  onClose: () => void;
}

/**
 * A menu that slides down over a screen. A tap on an entry first closes the menu. Then the action of the
 * entry runs, which may open a dialog.
 */
export const TopMenu = (props: TopMenuProps) => (
  <Overlay onClose={props.onClose}>
    <OpenMenu {...props} />
  </Overlay>
);

function OpenMenu({ entries, closeLabel, onClose }: TopMenuProps) {
  // The panel's color reaches the top edge of the screen, while its content starts below the safe
  // area: an inset of 47 gives a padding of 57.
  const { top } = useSafeAreaInsets();
  const dialog = useDialogProps('Menu');
  useBackOrEscape(onClose);
  return (
    <View {...dialog} style={absoluteFillStyle}>
      <Animated.View
        entering={FadeIn.duration(slide)}
        exiting={FadeOut.duration(slide)}
        style={styles.backdrop}
      />
      <Animated.View
        entering={SlideInUp.duration(slide)}
        exiting={SlideOutUp.duration(slide)}
        style={[styles.panel, { paddingTop: top + 10 }]}
        role="menu"
      >
        <View style={styles.head}>
          <IconButton icon="nav-close" accessibilityLabel={closeLabel} onPress={onClose} />
        </View>
        {entries.map(({ label, icon, accessibilityLabel, onPress }) => (
          <Touchable
            key={label}
            role="menuitem"
            accessibilityLabel={accessibilityLabel}
            spokenLabel={label}
            style={styles.entry}
            onPress={() => {
              // The order and the delay belong together. The panel needs 300 ms to slide out, so
              // the action starts about 100 ms after that. If `slide` grows beyond 400, the action
              // would start while the menu is still moving. The timer is not cancelled when the
              // menu unmounts, which is why the action still runs.
              onClose();
              setTimeout(onPress, 400);
            }}
          >
            <View style={styles.icon}>
              <Picture name={icon} />
            </View>
            <Text kind="probaMediumText" size={17}>
              {label}
            </Text>
          </Touchable>
        ))}
      </Animated.View>
    </View>
  );
}

/** Milliseconds. */
const slide = 300;

const styles = StyleSheet.create({
  backdrop: { ...absoluteFillStyle, backgroundColor: 'rgba(0,0,0,0.1)' },
  panel: { backgroundColor: colors.surface, ...raisedShadowStyle },
  head: { ...borderBottomStyle, marginHorizontal: 15, alignItems: 'flex-end' },
  entry: {
    ...borderBottomStyle,
    marginHorizontal: 15,
    height: 53,
    flexDirection: 'row',
    alignItems: 'center',
  },
  icon: { width: 34, marginRight: 10, alignItems: 'center' },
});
