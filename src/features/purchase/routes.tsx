/*
 * Maps the route names of the purchase feature to their screens. Each `screen` is a function, so a
 * component is read only when that function is called. `satisfies` checks the table against
 * `Routes` and still keeps the exact route names.
 */
import { logScreenView } from '@/device/analytics';
import { goBack, type Routes } from '@/routes';
import { IconButton } from '@/ui';
import { ProviderPickerScreen } from './ProviderPickerScreen';
import { PurchaseEditScreen } from './PurchaseEditScreen';
import { ExtendedWarrantyScreen, ManufacturerWarrantyScreen } from './WarrantyScreen';

export const purchaseRoutes = {
  'purchase-details-edit': {
    screen: () => PurchaseEditScreen,
    onEnter: () => logScreenView('Purchase Details'),
  },
  'manufacturer-warranty': { screen: () => ManufacturerWarrantyScreen },
  'extended-warranty': { screen: () => ExtendedWarrantyScreen },
  'pick-service-provider': {
    // The done button in the header saves nothing itself: it only goes back.
    screen: () => ProviderPickerScreen,
    header: {
      title: 'PICK SERVICE PROVIDER',
      right: (
        <IconButton
          icon="done"
          accessibilityLabel="pick-service-provider-header-done-button"
          onPress={goBack}
        />
      ),
    },
  },
} satisfies Routes;
