/*
 * Takes the first typed answer and passes it on as part of the flow, the route parameters that
 * each typing step hands to the next. A brand leads to 'add-asset-model' with brandName added,
 * while the button for an item without a brand hands the same flow unchanged to 'what-is-this'.
 */
import { searchBrands } from '@/features/items/catalogueSearch';
import { navigateToRoute, useRouteParams } from '@/routes';
import { SecondaryButton } from '@/ui';
import { TextQuestionStep } from './TextQuestionStep';

/** The first step of adding an item by typing. */
export function NewItemBrandScreen() {
  const flow = useRouteParams('add-item');
  return (
    <TextQuestionStep
      question="WHAT BRAND IS IT?"
      missingMessage="Please enter the brand name."
      labels={{
        input: 'add-asset-brand-input',
        missing: 'add-asset-brand-required',
        next: 'add-asset-brand-next',
      }}
      nextText="NEXT"
      search={searchBrands}
      alternative={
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
