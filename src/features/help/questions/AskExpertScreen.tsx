/*
 * Shows a form for a question and a first name, and swaps it for a thank-you page once the
 * question has been sent. The screen gets the item through the ID in the route and owns the flag
 * that picks between the two views. The form validates what was typed, passes it to `askExpert`
 * inside `save`, and calls `onAsked` only after that has resolved, so a failed attempt leaves the
 * form open.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Item } from '@/backend';
import { logClickEvent } from '@/device/analytics';
import { WithItem } from '@/features/items/WithItem';
import { resetToHome, useRouteParams } from '@/routes';
import { useSave } from '@/state/useSave';
import { useVisit } from '@/state/visit';
import { FocusHighlightTextField, PrimaryButton, Text } from '@/ui';
import { ButtonPage, ItemHeading, Title } from '../pieces';
import { askExpert, errorsOfQuestion, type NewQuestion } from './askExpert';

const caption = 'QUESTION & ANSWERS FOR';

/** A new question to an expert, who answers by e-mail. */
export function AskExpertScreen() {
  const { item: uuid } = useRouteParams('asset-help-center-ask-question');
  // Kept in the screen and not in the form, because the form is unmounted as soon as this turns
  // true.
  const [isAsked, setAsked] = useState(false);
  return (
    <WithItem uuid={uuid}>
      {item => (isAsked ? <ThankYou item={item} /> : <AskForm item={item} onAsked={() => setAsked(true)} />)}
    </WithItem>
  );
}

function AskForm({ item, onAsked }: { item: Item; onAsked: () => void }) {
  const [typed, setTyped] = useState<NewQuestion>({ text: '', userName: '' });
  // Holds messages, not input: under each field's name is the text of its error, or undefined if
  // the field is valid.
  const [errors, setErrors] = useState<Partial<NewQuestion>>({});
  const { isSaving, save } = useSave('Your question was not sent.');
  const visit = useVisit();
  // A ref, since changing it needs no new render. It limits the analytics event to the first valid
  // submission while the form is mounted, so a retry after a failure isn't counted again.
  const wasSubmitted = useRef(false);

  const fieldOf = (field: keyof NewQuestion) => ({
    accessibilityLabel: 'user-content-link',
    value: typed[field],
    error: errors[field],
    submitBehavior: 'blurAndSubmit' as const,
    returnKeyType: 'done' as const,
    // Merges into the latest state, so that editing one field keeps the text of the other.
    onChangeText: (text: string) => setTyped(now => ({ ...now, [field]: text })),
  });
  const ask = () => {
    const newErrors = errorsOfQuestion(typed);
    // Also set if both fields are valid, which clears the messages of an earlier attempt.
    setErrors(newErrors);
    // `errorsOfQuestion` returns both keys even for valid input, so the values must be tested, not
    // the presence of keys.
    if (newErrors.text || newErrors.userName) return;
    if (!wasSubmitted.current) logClickEvent('ask_question_submit');
    wasSubmitted.current = true;
    save(async () => {
      await askExpert(item, typed, visit);
      onAsked();
    }, `Your question "${typed.text}" was not sent.`);
  };

  return (
    <ButtonPage
      button={<PrimaryButton content={isSaving ? 'ASKING' : 'ASK'} disabled={isSaving} onPress={ask} />}
    >
      <ItemHeading caption={caption} item={item} />
      <Text kind="probaMediumText" size={16} style={styles.introduction}>
        Ask a RENDO expert your question and we'll respond as soon as we can.
      </Text>
      <FocusHighlightTextField
        {...fieldOf('text')}
        label="QUESTION"
        description="Type your question here."
        multiline
      />
      <FocusHighlightTextField {...fieldOf('userName')} label="FIRST NAME" autoComplete="given-name" />
    </ButtonPage>
  );
}

const ThankYou = ({ item }: { item: Item }) => (
  <ButtonPage button={<PrimaryButton content="BACK TO MY HOME" onPress={resetToHome} />}>
    <ItemHeading caption={caption} item={item} />
    <View style={styles.thanks}>
      <Title text="Thank you!" />
      <Text size={18} style={styles.promise}>
        {"We'll get back to you soon.\n\nKeep an eye out for an email."}
      </Text>
    </View>
  </ButtonPage>
);

const styles = StyleSheet.create({
  introduction: { marginHorizontal: 15, marginTop: 10, marginBottom: 25, lineHeight: 23 },
  thanks: { margin: 15, gap: 25 },
  promise: { lineHeight: 20 },
});
