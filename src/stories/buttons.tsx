/*
 * Previews of the buttons and input controls from `@/ui`, each story under the title that serves
 * as its key. Stories that only show looks are written inline. Those that react to presses are
 * components of their own, which hold the state that the controls display.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  AddCard,
  CameraShutterButton,
  Checkbox,
  CircleAddButton,
  colors,
  DashedAddButton,
  HorizontalStack,
  IconButton,
  NumericStepper,
  OutlinedButton,
  PrimaryButton,
  RadioCircle,
  SecondaryButton,
  Text,
  TextButton,
  TranslucentButton,
  textStyles,
  VerticalStack,
} from '@/ui';
import type { Story } from './registry';

export const buttonStories: Record<string, Story> = {
  // Nothing here has an `onPress`, so the story shows looks only. 'SAVING...' is merely disabled,
  // while 'LOG IN' is busy as well. The translucent button gets a coloured ground to stand out
  // from.
  Buttons: () => (
    <VerticalStack gap={15} style={page}>
      <PrimaryButton content="ADD NEW PROPERTY" />
      <PrimaryButton content="SAVING..." disabled />
      <PrimaryButton content="LOG IN" disabled isBusy />
      <OutlinedButton content="CANCEL" />
      <OutlinedButton content="DELETE" kind="danger" />
      <SecondaryButton content="ADD SHARED ACCESS MEMBER" />
      <SecondaryButton content={style => <Text style={style}>→ TRANSFER PROPERTY</Text>} />
      <View style={{ backgroundColor: colors.link, padding: 15 }}>
        <TranslucentButton content="VIEW PROPERTY" />
      </View>
      <HorizontalStack gap={10} style={{ alignItems: 'center' }}>
        <TextButton text="Done" textStyle={textStyles.probaMediumText} />
        <IconButton icon="nav-edit" accessibilityLabel="edit" />
        <IconButton icon="share" accessibilityLabel="share" />
        <IconButton icon="nav-close" accessibilityLabel="close" />
      </HorizontalStack>
    </VerticalStack>
  ),
  'Add controls': () => (
    <VerticalStack gap={20} style={page}>
      <HorizontalStack gap={8}>
        <AddCard size="small" label="Add item" />
        <AddCard size="large" label="Add item" />
        <CircleAddButton label="Add home" />
      </HorizontalStack>
      <AddCard size="row" label="Add a new group" />
      <DashedAddButton text="ADD A PART" />
    </VerticalStack>
  ),
  Choices: () => <Choices />,
  Shutter: () => <Shutter />,
};

/**
 * Declared below the stories that use it. This works because they read it only when they render,
 * after the whole module has run.
 */
const page = { padding: 15 };

/**
 * The first button counts photos and the second switches recording on and off. Recording starts as
 * true, so that both forms of the button are visible at once.
 */
function Shutter() {
  const [isRecording, setRecording] = useState(true);
  const [photos, setPhotos] = useState(0);
  return (
    <HorizontalStack gap={30} style={[page, { alignItems: 'center', backgroundColor: colors.secondaryText }]}>
      <CameraShutterButton onPress={() => setPhotos(photos + 1)} />
      <CameraShutterButton isRecording={isRecording} onPress={() => setRecording(!isRecording)} />
      <Text>Photos taken: {photos}</Text>
    </HorizontalStack>
  );
}

/**
 * The controls keep no value here themselves: each gets its value from this state and reports
 * presses back to it.
 */
function Choices() {
  const [isChecked, setChecked] = useState(true);
  // Holds the label of the chosen circle, so one at most is active: pressing 'Member' makes `label
  // === home` false for 'Owner'. The comparison uses the label as listed, not the lower-case form
  // in the long sentence, which is there to show how text wraps.
  const [home, setHome] = useState('Owner');
  // Takes over whatever number the stepper reports. No limits are applied here.
  const [months, setMonths] = useState(3);
  return (
    <VerticalStack gap={20} style={page}>
      <HorizontalStack style={{ alignItems: 'center' }}>
        <Checkbox
          spokenLabel="I agree to the Terms of Use"
          isChecked={isChecked}
          onCheck={() => setChecked(!isChecked)}
        />
        <Text>I agree to the Terms of Use</Text>
      </HorizontalStack>
      {['Owner', 'Member'].map(label => (
        <RadioCircle
          key={label}
          label={`This home's ${label.toLowerCase()}, told in a sentence that needs two lines`}
          isActive={label === home}
          onPress={() => setHome(label)}
        />
      ))}
      <NumericStepper value={months} onChange={setMonths} />
    </VerticalStack>
  );
}
