/*
 * Renders buttons, text fields and prompt dialogs for viewing and trying out. The button story is
 * static, while the other two are components with their own state: one holds the text of a
 * controlled field, the other the name of the open prompt. Submitting or closing a prompt only
 * resets that name.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  ClosablePromptModal,
  colors,
  FocusHighlightTextField,
  PrimaryButton,
  PromptModal,
  SecondaryButton,
  Text,
  TextButton,
  TextField,
  TranslucentButton,
  textStyles,
  VerticalStack,
} from '@/ui';

const page = { padding: 15 };

/**
 * Without a `Record` annotation, the type keeps the exact titles as its keys.
 */
export const controlStories = {
  Buttons: () => (
    <VerticalStack gap={15} style={page}>
      <PrimaryButton content="ADD NEW PROPERTY" />
      <PrimaryButton content="SAVING..." disabled />
      <SecondaryButton content="ADD SHARED ACCESS MEMBER" />
      <SecondaryButton content={style => <Text style={style}>→ TRANSFER PROPERTY</Text>} />
      <View style={{ backgroundColor: colors.link, padding: 15 }}>
        <TranslucentButton content="VIEW PROPERTY" />
      </View>
      <TextButton text="Done" textStyle={textStyles.probaMediumText} />
    </VerticalStack>
  ),
  'Text fields': () => <TextFields />,
  Prompts: () => <Prompts />,
};

/**
 * Only the nickname is controlled; the other fields get at most a `defaultValue` and keep their
 * own text. The button sets the state from outside the field, which shows whether a value that was
 * not typed reaches the input.
 */
function TextFields() {
  const [nickname, setNickname] = useState('Lake house');
  return (
    <View style={[page, { backgroundColor: colors.ground }]}>
      <TextField label="First name" optional accessibilityLabel="first" placeholder="As on the invoice" />
      <TextField label="Nickname" value={nickname} onChangeText={setNickname} accessibilityLabel="nickname" />
      <TextField
        label="E-mail"
        defaultValue="mara@"
        error="This is not an e-mail address"
        accessibilityLabel="email"
      />
      <TextField label="Date" mask="99/99/9999" description="MM DD YYYY" accessibilityLabel="date" />
      <TextField label="Notes" multiline defaultValue={'Two lines\nof notes'} accessibilityLabel="notes" />
      <PrimaryButton content="SET BY PROGRAM" onPress={() => setNickname('Set by program')} />
      <View style={{ marginHorizontal: -15 }}>
        <FocusHighlightTextField label="Brand" accessibilityLabel="brand" />
        <FocusHighlightTextField label="Model" defaultValue="KX-200" accessibilityLabel="model" />
      </View>
    </View>
  );
}

/**
 * A single value names the open prompt, so two can never be open together. The question is mounted
 * only while open, whereas the other two stay mounted and are switched by `isOpen`, so both ways
 * of showing a prompt can be seen.
 */
function Prompts() {
  // Null means that no prompt is open, which is also the state at the start.
  const [open, setOpen] = useState<'question' | 'notice' | 'long' | null>(null);
  const close = () => setOpen(null);
  return (
    <VerticalStack gap={15} style={page}>
      <SecondaryButton content="QUESTION" onPress={() => setOpen('question')} />
      <SecondaryButton content="NOTICE" onPress={() => setOpen('notice')} />
      <SecondaryButton content="LONG" onPress={() => setOpen('long')} />
      {open === 'question' && (
        <ClosablePromptModal
          title="Are you sure you want to delete this item?"
          submitText="DELETE"
          onSubmit={close}
          onClose={close}
        />
      )}
      <PromptModal
        isOpen={open === 'notice'}
        title="Uh Oh!"
        subtitle="Oops! Something went wrong on our end. Please try again soon."
        submitText="OK"
        onSubmit={close}
      />
      <ClosablePromptModal
        isOpen={open === 'long'}
        title="Washing machine has been moved from Lake house to the property at 112 Marlborough Street in the group Laundry."
        subtitle="Its files, notes and tasks went with it, and the people who share that property see it from now on."
        submitText="OPEN DESTINATION"
        closeText="OK"
        onSubmit={close}
        onClose={close}
      />
    </VerticalStack>
  );
}
