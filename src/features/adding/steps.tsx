/** The typed way of adding an item: its brand and model, or, without a brand, what it is. */
import { offers } from '@/config';
import { searchBrands, searchModels } from '@/features/items/catalogueSearch';
import { navigateToRoute, replaceSteps, useRouteParams } from '@/routes';
import { SecondaryButton } from '@/ui';
import { addSteps } from './addSteps';
import { TypedStep } from './TypedStep';

/**
 * Both ways forward pass `flow` on, since it carries the home and group that the item is meant
 * for. Nothing is created yet, so this step need not be replaced and the user can come back to it.
 */
export function BrandScreen() {
  const flow = useRouteParams('add-item');
  return (
    <TypedStep
      question="WHAT BRAND IS IT?"
      missing="Please enter the brand name."
      labels={{
        input: 'add-asset-brand-input',
        missing: 'add-asset-brand-required',
        next: 'add-asset-brand-next',
      }}
      next="NEXT"
      search={searchBrands}
      otherwise={
        <SecondaryButton
          content="IT DOES NOT HAVE A BRAND"
          accessibilityLabel="add-asset-no-brand"
          onPress={() => navigateToRoute('what-is-this', flow)}
          style={{ margin: 15 }}
        />
      }
      onNext={brandName => navigateToRoute('add-asset-model', { ...flow, brandName })}
    />
  );
}

/**
 * Moves the brand from the top level of the parameters into `data`, where `useCreateItem` reads
 * it. For example, brand "Acme" and model "X1" give the title "Acme X1". `replaceSteps` closes the
 * add steps, so Back cannot lead to a second creation.
 */
export function ModelScreen() {
  const flow = useRouteParams('add-asset-model');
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

/**
 * Passes the typed kind twice. `useCreateItem` prefers the top-level `tagName` to the one in
 * `data`, so an older value left in `flow` would win if it were not overwritten here. The fresh
 * `data` also drops any brand or model entered before.
 */
export function KindScreen() {
  const flow = useRouteParams('what-is-this');
  return (
    <TypedStep
      question="WHAT IS IT?"
      missing="Please enter what this is."
      labels={{ input: 'what-is-this-input', next: 'what-is-this-finish-btn' }}
      next="FINISH"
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
