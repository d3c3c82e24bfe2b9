import { replaceSteps, useRouteParams } from '@/routes';
import { addSteps } from './addSteps';
import { TextQuestionStep } from './TextQuestionStep';

/** Asks what kind of item it is. Replaces the step for the model if the item has no brand. */
export function NewItemWithoutBrandScreen() {
  const flow = useRouteParams('what-is-this');
  return (
    <TextQuestionStep
      question="WHAT IS IT?"
      missingMessage="Please enter what this is."
      labels={{ input: 'what-is-this-input', next: 'what-is-this-finish-btn' }}
      nextText="FINISH"
      initial={flow.tagName}
      onNext={tagName =>
        replaceSteps(addSteps, 'add-success', {
          ...flow,
          data: { tagName },
          tagName,
          tagId: null,
          noBrand: true,
        })
      }
    />
  );
}
