/*
 * Collects the text of a question and hands it to the e-mail step through the route; nothing is
 * sent to the backend here. An empty question keeps the user on this step and shows an error,
 * which goes away when the field gets the focus again.
 */
import { useState } from 'react';
import { navigateToRoute, useRouteParams } from '@/routes';
import { FocusHighlightTextField, PrimaryButton } from '@/ui';
import { ButtonPage } from '../pieces';
import { Introduction } from './Introduction';

/** The first step of a question to other owners of the same model. */
export function AskOwnersScreen() {
  // The item is only passed on, so this step does not load it.
  const { item } = useRouteParams('asset-question');
  const [questionText, setQuestionText] = useState('');
  const [error, setError] = useState<string>();
  const next = () => {
    if (questionText) navigateToRoute('asset-question-email', { item, questionText });
    else setError('Please enter your question here');
  };
  return (
    <ButtonPage
      button={<PrimaryButton content="NEXT" accessibilityLabel="next-asset-question-text" onPress={next} />}
    >
      <Introduction
        title={'You’re part of the\n community'}
        text="Other users own the same model. Ask them a question about how to operate, maintain, or fix it."
      />
      <FocusHighlightTextField
        label="QUESTION"
        accessibilityLabel="asset-question-text-input"
        multiline
        error={error}
        onFocus={() => setError(undefined)}
        onChangeText={setQuestionText}
      />
    </ButtonPage>
  );
}
