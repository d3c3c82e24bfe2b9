import { useState } from 'react';
import { type Item, runMutation } from '@/backend';
import { WithItem } from '@/features/items/WithItem';
import { isOnTop, replaceSteps, useRouteParams } from '@/routes';
import { useSendEmail } from '@/state/useSave';
import { dispatch, useSub } from '@/store';
import { FocusHighlightTextField, PrimaryButton } from '@/ui';
import { ButtonPage } from '../pieces';
import { Introduction } from './Introduction';

/**
 * The second step of a question to other owners. Asks for the e-mail address for the answers,
 * and sends the question.
 */
export function AskOwnersReplyEmailScreen() {
  const { item: uuid, questionText } = useRouteParams('asset-question-email');
  return <WithItem uuid={uuid}>{item => <EmailForm item={item} questionText={questionText} />}</WithItem>;
}

const notSent = 'Your question was not sent.';

function EmailForm({ item, questionText }: { item: Item; questionText: string }) {
  const [email, setEmail] = useState(useSub('me')?.email || undefined);
  const [error, setError] = useState<string>();
  // While this question is being sent, no screen can send it again: the backend would accept it twice.
  const { isSaving, save } = useSendEmail(notSent, `owners-question ${item.uuid} ${questionText}`);
  const advice =
    email === undefined
      ? 'Enter your primary email to submit your question.'
      : 'Make sure your email below is correct.';

  const submit = () => {
    const model = item.model?.uuid;
    if (!email) return setError('Please enter your email here');
    if (!model) return dispatch(['modal', `${notSent} The model of this item is not known.`]);
    save(async () => {
      // The address is added to the text, since the backend has no field for it.
      await runMutation('mutation/user-question-create', { text: `${questionText}\n${email}`, model });
      const result = { email, tag: item.tagName ?? undefined };
      // Checks the question, since the user may have left this form and opened a new one with the same
      // question. The new form must close, too: its SUBMIT button would send the question a second time.
      if (isOnTop('asset-question-email', { item: item.uuid, questionText }))
        replaceSteps(['asset-question', 'asset-question-email'], 'asset-question-result', result);
    }, `Your question "${questionText}" was not sent.`);
  };

  return (
    <ButtonPage
      button={
        <PrimaryButton
          content="SUBMIT"
          accessibilityLabel="next-asset-question-email"
          disabled={isSaving}
          isBusy={isSaving}
          onPress={submit}
        />
      }
    >
      <Introduction
        title="Almost done"
        text={`You will receive answers to your question via email. ${advice}`}
      />
      <FocusHighlightTextField
        label="EMAIL"
        accessibilityLabel="asset-question-email-input"
        keyboardType="email-address"
        autoCapitalize="none"
        autoCorrect={false}
        value={email}
        error={error}
        onFocus={() => setError(undefined)}
        onChangeText={setEmail}
      />
    </ButtonPage>
  );
}
