/*
 * Asks what the item is and finishes the flow by going to `add-success`. The typed kind is passed
 * as the item's data and also replaces the tag in the params.
 */
import { replaceSteps, useRouteParams } from '@/routes';
import { addSteps } from './addSteps';
import { TypedStep } from './TypedStep';

/** In place of brand and model, for an item that has none. */
export function KindScreen() {
  // Spread first below, so that the new values win. `tagId` becomes null, since an earlier id need
  // not fit the typed name.
  const flow = useRouteParams('what-is-this');
  return (
    <TypedStep
      question="WHAT IS IT?"
      missing="Please enter what this is."
      labels={{ input: 'what-is-this-input', next: 'what-is-this-finish-btn' }}
      next="FINISH"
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
