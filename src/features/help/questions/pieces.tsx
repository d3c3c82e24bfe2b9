/*
 * Provides the button that logs a click and opens the form for asking an expert about an item, and
 * the small upper-case caption that the question screens use for dates and ratings.
 */
import { logClickEvent } from '@/device/analytics';
import type { Uuid } from '@/lib/ids';
import { upperCaseOrEmpty } from '@/lib/text';
import { navigateToRoute } from '@/routes';
import { PrimaryButton, Text } from '@/ui';

export const AskExpertButton = ({ item }: { item: Uuid }) => (
  <PrimaryButton
    content="ASK A QUESTION"
    onPress={() => {
      logClickEvent('ask_a_question_button');
      navigateToRoute('asset-help-center-ask-question', { item });
    }}
  />
);

/** A question's date or rating. */
export const UpperCaseCaption = ({ text }: { text: string | null }) => (
  <Text kind="sectionLabelText" size={10} style={{ flexShrink: 1, letterSpacing: 0.5 }}>
    {upperCaseOrEmpty(text)}
  </Text>
);
