/*
 * Asks for the model and finishes the flow by going to `add-success` with brand and model as the
 * item's data. Suggestions are searched within the brand, and the list stays empty if the edition
 * does not offer them.
 */
import { offers } from '@/config';
import { searchModels } from '@/features/items/catalogueSearch';
import { replaceSteps, useRouteParams } from '@/routes';
import { addSteps } from './addSteps';
import { TypedStep } from './TypedStep';

export function ModelScreen() {
  const flow = useRouteParams('add-asset-model');
  // The empty default gives the search and the item's data a string even if the params have no
  // brand.
  const { brandName = '' } = flow;
  return (
    <TypedStep
      question="WHAT MODEL IS IT?"
      missing="Please enter the model name."
      labels={{
        input: 'add-asset-model-input',
        missing: 'add-asset-model-required',
        next: 'add-asset-model-next',
      }}
      next="FINISH"
      search={async typed => (offers.modelMatches ? searchModels(brandName, typed) : [])}
      onNext={modelName => replaceSteps(addSteps, 'add-success', { ...flow, data: { brandName, modelName } })}
    />
  );
}
