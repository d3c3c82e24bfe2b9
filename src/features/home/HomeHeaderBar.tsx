/*
 * Draws the bar with the drawer button over the list and cross-fades its contents as the user
 * scrolls. Both animated styles derive from the same two shared values, the scroll offset and the
 * measured height of the large header. The button for anonymous users has left by 80% of that
 * height, exactly where the home's name starts to appear, so the two do not overlap.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { Extrapolation, interpolate, useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { HomeTitle } from '@/features/properties/HomeTitle';
import { navigateToRoute, useDrawer } from '@/routes';
import {
  absoluteFillStyle,
  IconButton,
  isSmallScreen,
  onGradientTextStyle,
  Picture,
  Text,
  Touchable,
} from '@/ui';
import { stripHeight } from './UpdatesBanner';
import type { HomeScroll } from './useHomeScroll';

/** Lies over the top of the list. The home's name fades in when the large header has almost scrolled away. */
export function HomeHeaderBar({ scroll, isAnonymous }: { scroll: HomeScroll; isAnonymous: boolean }) {
  const { top } = useSafeAreaInsets();
  const drawer = useDrawer();
  const { offset, headerHeight } = scroll;
  // A height of 0 means that the header has not been measured yet, and then the opacity is 0 as
  // well. With a height of 300, the name is invisible up to an offset of 240, half visible at 270
  // and fully visible from 300.
  const fadingIn = useAnimatedStyle(() => {
    const height = headerHeight.get();
    return {
      opacity: height && interpolate(offset.get(), [0, 0.8 * height, height], [0, 0, 1], Extrapolation.CLAMP),
    };
  });
  // Moves SAVE TO THE CLOUD out of view together with the large header, to make room for the home's name.
  const leaving = useAnimatedStyle(() => {
    // Before the first measurement, 1 replaces the height of 0. Otherwise both ends of the input
    // range would be 0 and the share would have no defined slope.
    const height = headerHeight.get() || 1;
    const share = interpolate(offset.get(), [0.5 * height, 0.8 * height], [0, 1], Extrapolation.CLAMP);
    // With a height of 300, the share runs from 0 at an offset of 150 to 1 at 240. At 195 the
    // button is half transparent and has moved up by half of the inset plus the strip.
    return { opacity: 1 - share, transform: [{ translateY: -share * (top + stripHeight) }] };
  });
  // With `box-none`, the bar and its row take no touches themselves, so the list beneath can still
  // be dragged there, while the buttons inside stay tappable.
  return (
    <View pointerEvents="box-none" style={[styles.bar, { paddingTop: top }]}>
      <View pointerEvents="box-none" style={styles.row}>
        <Animated.View pointerEvents="none" style={[styles.title, fadingIn]}>
          <HomeTitle />
        </Animated.View>
        <IconButton
          icon="drawer-menu"
          accessibilityLabel="home-header-drawer-menu"
          padding={15}
          onPress={drawer.open}
          style={styles.menu}
        />
        {isAnonymous && (
          <Animated.View style={leaving}>
            <SaveToCloudButton />
          </Animated.View>
        )}
      </View>
    </View>
  );
}

const SaveToCloudButton = () => (
  <Touchable
    accessibilityLabel="save-to-cloud-button"
    onPress={() => navigateToRoute('save-to-cloud')}
    style={styles.save}
  >
    <Text kind="probaSemiboldText" size={14} style={onGradientTextStyle}>
      SAVE TO THE CLOUD
    </Text>
    <Picture name="arrow-right-light" />
  </Touchable>
);

/**
 * The title fills the whole row behind the buttons. Its side padding of 60 keeps a long name clear
 * of the drawer button and centers it on the screen.
 */
const styles = StyleSheet.create({
  bar: { position: 'absolute', top: 0, left: 0, right: 0 },
  row: { height: stripHeight, flexDirection: 'row', alignItems: 'center' },
  title: { ...absoluteFillStyle, paddingHorizontal: 60, justifyContent: 'center' },
  menu: { marginTop: -7, marginBottom: -7 },
  save: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 10,
    marginLeft: isSmallScreen ? 0 : 18,
    zIndex: 2,
    opacity: 0.7,
  },
});
