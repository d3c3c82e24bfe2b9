/*
 * Takes the second typed answer and finishes the questions, sending brand and model together in
 * data to 'add-success' in place of the steps in addSteps. Suggestions are searched within the
 * brand, and only if offers.modelMatches is on; otherwise the search yields an empty list and the
 * user simply types.
 */
import { offers } from '@/config';
import { searchModels } from '@/features/items/catalogueSearch';
import { replaceSteps, useRouteParams } from '@/routes';
import { addSteps } from './addSteps';
import { TextQuestionStep } from './TextQuestionStep';

export function NewItemModelScreen() {
  const flow = useRouteParams('add-asset-model');
  const { brandName = '' } = flow;
  return (
    <TextQuestionStep
      question="WHAT MODEL IS IT?"
      missingMessage="Please enter the model name."
      labels={{
        input: 'add-asset-model-input',
        missing: 'add-asset-model-required',
        next: 'add-asset-model-next',
      }}
      nextText="FINISH"
      search={async typed => (offers.modelMatches ? searchModels(brandName, typed) : [])}
      onNext={modelName => replaceSteps(addSteps, 'add-success', { ...flow, data: { brandName, modelName } })}
    />
  );
}
