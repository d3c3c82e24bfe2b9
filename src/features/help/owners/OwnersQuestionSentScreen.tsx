import { useCloseScreen, useRouteParams } from '@/routes';
import { PrimaryButton } from '@/ui';
import { ButtonPage } from '../pieces';
import { Introduction } from './Introduction';

/**
 * Confirms that a question to other owners was sent. Replaces the two screens on which the user entered it,
 * so that the user cannot go back to SUBMIT.
 */
export function OwnersQuestionSentScreen() {
  const { email, tag } = useRouteParams('asset-question-result');
  const close = useCloseScreen();
  const kind = tag ? ` ${tag.toLowerCase()}` : '';
  return (
    <ButtonPage
      button={<PrimaryButton content="DONE" accessibilityLabel="asset-question-done" onPress={close} />}
    >
      <Introduction
        title="Sucess!"
        titleLabel="asset-question-success-text"
        text={`Your question is shared with others that own your same model${kind}. Any responses will be sent to `}
        boldEnding={email}
      />
    </ButtonPage>
  );
}
