/*
 * Shows the slides one at a time and moves between them by horizontal swipes. The screen owns the
 * position, and the slide area owns the drag and reports a finished swipe as a step of 1 or -1. A
 * step changes the position, which mounts a fresh slide area that starts off screen on the side
 * matching the step and glides to the middle. A step past the last slide leaves the tutorial, as
 * does the skip button.
 */
import { StatusBar } from 'expo-status-bar';
import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { appDisplayName, buildAppName, byEdition, offers } from '@/config';
import { logScreenView } from '@/device/analytics';
import { navigateToRoute } from '@/routes';
import {
  colors,
  fonts,
  IconButton,
  isSmallScreen,
  labelProps,
  onGradientTextStyle,
  Picture,
  PictureBackground,
  Text,
} from '@/ui';
import type { PictureName } from '@/ui/pictures';

/**
 * The name serves as the React key of the slide and its dot, and as the end of the analytics view
 * name, so it must be unique among the slides.
 */
interface Slide {
  name: string;
  picture: PictureName;
  heading: string;
  text: string;
}
/**
 * The array order is the order of display, and the array length decides when a forward step leaves
 * the tutorial, so a slide can be added here without touching the screen.
 */
const slides: readonly Slide[] = [
  {
    name: ':first',
    picture: 'tutorial-repair',
    heading: 'fix it faster',
    text: byEdition({
      abodely: `Need a part, the manual or a pro to get it fixed? ${appDisplayName()} has you covered.`,
      rendo: 'Need a part, the manual or a how-to video to get it fixed? The Rendo App has you covered.',
    }),
  },
  {
    name: ':second',
    picture: 'tutorial-use',
    heading: 'use it better',
    text: 'Discover new features and better ways to use your stuff with how-to videos.',
  },
  {
    name: ':third',
    picture: 'tutorial-care',
    heading: 'maintain it with\u00A0ease',
    text: 'Tips and step-by-step guides help you maintain your home and the things in it with confidence.',
  },
];
/**
 * The slide name is appended to this, for example 'Tutorial-Screen' and ':first' give
 * 'Tutorial-Screen:first'.
 */
const slideView = byEdition({ abodely: 'Tutorial-Screen', rendo: 'Tutorial-Slide-' });

type Step = 1 | -1;
const leave = () => navigateToRoute(offers.accountConfirmation ? 'select-sign-in-type' : 'signin');

/** Explains the app in three slides, before the first sign-in. */
export function TutorialScreen() {
  // Both values sit in one state so that they change in the same render: the new slide area reads
  // the step once, when it mounts.
  const [{ index, lastStep }, setPosition] = useState<{ index: number; lastStep?: Step }>({ index: 0 });
  // The cast holds because the index starts at 0 and move stores no value below 0 or equal to the
  // number of slides.
  const slide = slides[index] as Slide;
  const { bottom } = useSafeAreaInsets();
  // The slides are module constants, so the dependency changes only when another slide is shown,
  // not on other renders.
  useEffect(() => logScreenView(slideView + slide.name), [slide]);

  const move = (step: Step) => {
    // From the last slide, 2 + 1 equals the length 3 and the tutorial ends. From the first slide,
    // 0 - 1 is -1, which meets neither condition, so the first slide stays.
    if (index + step === slides.length) leave();
    else if (index + step >= 0) setPosition({ index: index + step, lastStep: step });
  };
  return (
    <PictureBackground name="edition-background" style={styles.page}>
      <StatusBar style="light" />
      <SlideArea key={slide.name} slide={slide} lastStep={lastStep} onSwipe={move} />
      <View style={[styles.bar, { marginBottom: bottom }]}>
        {slides.map(({ name }, i) => (
          <View key={name} accessibilityLabel={i === index ? undefined : String(i + 1)} style={styles.dot}>
            {i === index && <Animated.View style={[styles.activeDot, growing]} />}
          </View>
        ))}
        <IconButton
          icon="nav-back"
          accessibilityLabel="first-launch-skip-tutorial"
          spokenLabel="Skip the tutorial"
          onPress={leave}
          style={styles.skip}
        />
      </View>
    </PictureBackground>
  );
}

interface SlideAreaProps {
  slide: Slide;
  /**
   * The direction in which the user has moved: 1 slides in from the right, -1 from the left. Absent for the
   * first slide, which appears without an animation.
   */
  lastStep?: Step;
  onSwipe: (step: Step) => void;
}
/**
 * Relies on the parent to give it a new key for each slide. Without the remount, the start offset
 * and the entry animation below would not apply to the next slide.
 */
function SlideArea({ slide, lastStep, onSwipe }: SlideAreaProps) {
  const { width } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  // With a window 390 wide, a step of 1 starts at 390, a step of -1 at -390, and no step at 0. The
  // shared value takes this only on mount.
  const offset = useSharedValue((lastStep ?? 0) * width);
  useEffect(() => offset.set(withTiming(0, sliding)), [offset]);
  const swipe = Gesture.Pan()
    .onUpdate(({ translationX }) => offset.set(translationX))
    .onEnd(({ translationX }) => {
      // The slide glides back to the middle after every drag, which also covers a drag that is too
      // short and a swipe back on the first slide.
      offset.set(withTiming(0, sliding));
      // Gesture callbacks run on the UI thread, while onSwipe sets React state, so the call is
      // handed to the React Native thread. A finger moving left gives a negative translation and
      // means the next slide: -60 reports 1, and 60 reports -1.
      if (Math.abs(translationX) > SHORTEST_SWIPE) scheduleOnRN(onSwipe, translationX < 0 ? 1 : -1);
    });
  const shifted = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));

  return (
    <GestureDetector gesture={swipe}>
      <View style={styles.slideArea}>
        <Animated.View style={[styles.slide, shifted]}>
          <View style={[styles.upperHalf, { paddingTop: top + 15 }]}>
            <Picture name={slide.picture} style={styles.picture} />
          </View>
          <View style={styles.lowerHalf}>
            <View {...labelProps('first-launch-screen')}>
              <Text style={styles.greeting}>{`With ${buildAppName} you'll`}</Text>
              <Text style={[styles.greeting, styles.heading]}>{slide.heading}</Text>
            </View>
            <Text kind="probaMediumText" style={styles.text}>
              {slide.text}
            </Text>
          </View>
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

/**
 * The comparison is strict, so a drag of exactly 20 does not change the slide.
 */
const SHORTEST_SWIPE = 20;
const sliding = { duration: 800 };
/**
 * The active dot is rendered inside the outline of the current slide, so a change of slide mounts
 * it anew and the animation plays again. Its 0.8 seconds match the 800 milliseconds of the slide.
 */
const growing = {
  animationName: { from: { transform: [{ scale: 0 }] }, to: { transform: [{ scale: 1 }] } },
  animationDuration: '0.8s',
} as const;

/**
 * The slide area hides its overflow, which clips a slide that is shifted sideways. The active dot
 * uses an inset of -1 to cover the 1 wide border of its outline as well, and the skip button turns
 * the back icon by 180 degrees to make it point forward.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  slideArea: { flex: 1, overflow: 'hidden' },
  slide: { flex: 1, paddingHorizontal: 15 },
  upperHalf: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: 40 },
  // On short screens the text takes more than half of the height, and the picture shrinks.
  lowerHalf: { minHeight: '50%', alignItems: 'center' },
  picture: { flexShrink: 1 },
  greeting: {
    fontFamily: fonts.light,
    fontSize: isSmallScreen ? 18 : 28,
    textAlign: 'center',
    ...onGradientTextStyle,
  },
  heading: { fontFamily: fonts.lightItalic, fontSize: isSmallScreen ? 26 : 46 },
  text: {
    fontSize: isSmallScreen ? 18 : 28,
    maxWidth: 500,
    paddingVertical: 24,
    paddingHorizontal: 5,
    textAlign: 'center',
    ...onGradientTextStyle,
  },
  bar: { height: 64, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  dot: {
    width: 10,
    height: 10,
    marginHorizontal: 6,
    borderRadius: 5,
    borderWidth: 1,
    borderColor: colors.ink,
  },
  activeDot: { position: 'absolute', inset: -1, borderRadius: 5, backgroundColor: colors.ink },
  skip: { position: 'absolute', right: 0, transform: [{ rotate: '180deg' }] },
});
