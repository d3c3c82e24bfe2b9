import { useCloseScreen, useRouteParams } from '@/routes';
import { PrimaryButton } from '@/ui';
import { ButtonPage } from '../pieces';
import { Introduction } from './Introduction';

/** Stands in place of both steps, so that no way leads back to SUBMIT. */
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
