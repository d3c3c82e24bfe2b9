/*
 * Holds the open state of one screen's drawer and draws the menu as a panel that slides in over a
 * dimmed backdrop. The menu sits inside the same context provider as the screen, so rows in the
 * menu can close the drawer too. A tap on the backdrop and a Back request both end in the same
 * `close`.
 */
import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, { FadeIn, FadeOut, SlideInLeft, SlideOutLeft } from 'react-native-reanimated';
import { type Drawer, DrawerContext } from '@/routes';
import { absoluteFillStyle, colors, labelProps, raisedShadowStyle, useBackOrEscape } from '@/ui';
import { DrawerMenu } from './DrawerMenu';

/** Lets a screen open its drawer. The drawer is part of the screen: another screen on top covers both. */
export function DrawerHost({ children }: { children: ReactNode }) {
  const [isOpen, setOpen] = useState(false);
  // Created once and kept, so the context value stays the same object and opening the drawer does
  // not re-render the context's readers.
  const [drawer] = useState<Drawer>(() => ({ open: () => setOpen(true), close: () => setOpen(false) }));
  return (
    <DrawerContext value={drawer}>
      {children}
      {isOpen && <OpenDrawer onClose={drawer.close} />}
    </DrawerContext>
  );
}

function OpenDrawer({ onClose }: { onClose: () => void }) {
  // When another screen covers this one, the drawer may still be open below. It then must not take
  // the Back request meant for the screen on top.
  const isFocused = useIsFocused();
  return (
    <View style={absoluteFillStyle}>
      {isFocused && <BackRequest onBack={onClose} />}
      <Animated.View
        entering={FadeIn.duration(slide)}
        exiting={FadeOut.duration(slide)}
        style={styles.backdrop}
      >
        <Pressable
          {...labelProps('close-drawer', 'Close the menu')}
          onPress={onClose}
          style={absoluteFillStyle}
        />
      </Animated.View>
      <Animated.View
        entering={SlideInLeft.duration(slide)}
        exiting={SlideOutLeft.duration(slide)}
        style={styles.panel}
      >
        <DrawerMenu />
      </Animated.View>
    </View>
  );
}

/**
 * A component of its own because a hook cannot be called conditionally: mounting or unmounting it
 * turns the handling of Back on or off.
 */
function BackRequest({ onBack }: { onBack: () => void }) {
  useBackOrEscape(onBack);
  return null;
}

/** Milliseconds. */
const slide = 250;

const styles = StyleSheet.create({
  backdrop: { ...absoluteFillStyle, backgroundColor: 'rgba(0,0,0,0.5)' },
  panel: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    width: 315,
    // On the smallest phones this leaves a strip beside the drawer. A tap on the strip closes the drawer.
    maxWidth: '88%',
    backgroundColor: colors.surface,
    ...raisedShadowStyle,
  },
});
