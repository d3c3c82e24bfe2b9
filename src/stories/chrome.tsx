/*
 * Renders headers, progress displays, splash screens, a speech bubble with confetti and remote
 * images, each story with fixed props. Two local components hold the only state: `Party` mounts
 * the confetti and takes it away when it ends, and `Heading` remembers whether it is open. They
 * are components of their own so that their hooks belong to them and not to the story functions.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  AccordionHeading,
  CloseButton,
  Confetti,
  colors,
  HeaderWithDrawerButton,
  IconButton,
  IndeterminateProgressBar,
  LoadingBar,
  onGradientTextStyle,
  ProgressBar,
  RemoteImage,
  ScreenHeader,
  SecondaryButton,
  SpeechBubble,
  SplashSpinner,
  Text,
  TextButton,
  textStyles,
  UploadingIndicator,
  UploadProgressBar,
  VerticalStack,
} from '@/ui';
import type { Story } from './registry';
import { samplePhoto } from './samplePhoto';
import { tell } from './taps';

export const chromeStories: Record<string, Story> = {
  // One header passes `left={null}` while others leave `left` out, which shows the two cases side
  // by side.
  Headers: () => (
    <VerticalStack gap={25}>
      <ScreenHeader title="MY PROPERTIES" loading={false} />
      <ScreenHeader
        title="EDIT PROFILE"
        right={<TextButton text="Done" textStyle={textStyles.probaMediumText} />}
        loading
      />
      <ScreenHeader
        title="A very long title of a screen that does not fit between its buttons"
        left={<CloseButton />}
        right={<IconButton icon="share" />}
      />
      <ScreenHeader left={null} title={<Text>Own title</Text>} />
      <HeaderWithDrawerButton title={<Text style={onGradientTextStyle}>ALDER LANE</Text>} />
      <View style={{ backgroundColor: colors.ground }}>
        <Heading title="MY KITCHEN TASKS" count={3} startsOpen />
        <Heading title="MY KITCHEN FILES" count={120} />
        <Heading title="A HEADING THAT IS SO LONG THAT IT TAKES A SECOND LINE OF THE PAGE" count={1} />
      </View>
    </VerticalStack>
  ),
  // The upload bar takes a fraction, and its labels are written by hand: 2 of 8 is 0.25, or 25 %.
  // Change the three together.
  Progress: () => (
    <VerticalStack gap={30} style={{ padding: 15 }}>
      <LoadingBar />
      <ProgressBar fillWidth={60} />
      <ProgressBar fillWidth={120} error />
      <IndeterminateProgressBar />
      <UploadProgressBar progress={0.25} labelLeft="2 of 8" labelRight="25 %" />
      <UploadingIndicator />
    </VerticalStack>
  ),
  Splash: () => (
    <View style={{ height: 800 }}>
      <SplashSpinner />
    </View>
  ),
  'Splash without an answer': () => (
    <View style={{ height: 800 }}>
      <SplashSpinner onRetry={tell('try again')} />
    </View>
  ),
  'Bubble and confetti': () => <Party />,
  'Remote image': () => (
    <VerticalStack gap={20} style={{ padding: 15 }}>
      <RemoteImage source={samplePhoto} width={200} height={120} />
      <RemoteImage source={samplePhoto} width={300} height={120} hasBlurredBackground />
      <RemoteImage source={samplePhoto} width={100} height={100} fit="cover" radius={50} />
      <RemoteImage source="/unknown.png" width={200} height={120} />
    </VerticalStack>
  ),
};

/**
 * The button is disabled while the confetti is mounted, so a second tap cannot interrupt it. The
 * finished callback unmounts the confetti and enables the button, and the next tap mounts a fresh
 * one.
 */
function Party() {
  const [isOn, setOn] = useState(false);
  return (
    <VerticalStack gap={20} style={{ padding: 15, height: 700 }}>
      <SpeechBubble content="Tap here to add your first item!" />
      <SpeechBubble leftAlign content="Or start with a room." />
      <SecondaryButton content="CONFETTI" onPress={() => setOn(true)} disabled={isOn} />
      {isOn && <Confetti onAnimationFinished={() => setOn(false)} />}
    </VerticalStack>
  );
}

/**
 * `startsOpen` is taken out of the props, so only the title and count are passed on. It sets the
 * first state only; a later change of it has no effect.
 */
function Heading({ startsOpen = false, ...heading }: { title: string; count: number; startsOpen?: boolean }) {
  const [isOpen, setOpen] = useState(startsOpen);
  return <AccordionHeading {...heading} isOpen={isOpen} onPress={() => setOpen(!isOpen)} />;
}
