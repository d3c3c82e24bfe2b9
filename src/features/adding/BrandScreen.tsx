/*
 * Asks for the brand, with suggestions from `searchBrands`, and passes the answer on through the
 * route's params. A typed brand leads to the model step, while an item without a brand goes to
 * `what-is-this`.
 */
import { searchBrands } from '@/features/items/catalogueSearch';
import { navigateToRoute, useRouteParams } from '@/routes';
import { SecondaryButton } from '@/ui';
import { TypedStep } from './TypedStep';

/** The first typed step of adding an item. */
export function BrandScreen() {
  // Both ways out hand this on, so that what earlier steps gathered is not lost.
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
