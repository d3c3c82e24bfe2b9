import { logScreenView } from '@/device/analytics';
import { goBack, type Routes } from '@/routes';
import { dispatch } from '@/store';
import { IconButton } from '@/ui';
import { ProviderPickerScreen } from './ProviderPickerScreen';
import { PurchaseEditScreen } from './PurchaseEditScreen';
import { ExtendedWarrantyScreen, ManufacturerWarrantyScreen } from './WarrantyScreen';

export const purchaseRoutes = {
  'purchase-details-edit': {
    screen: () => PurchaseEditScreen,
    onEnter: ({ item }) => {
      logScreenView('Purchase Details');
      const reset = () => dispatch(['reset-purchase-data-form', item]);
      // A warranty's screen that was opened by its address leaves its changes behind.
      reset();
      return reset;
    },
  },
  'manufacturer-warranty': { screen: () => ManufacturerWarrantyScreen },
  'extended-warranty': { screen: () => ExtendedWarrantyScreen },
  'pick-service-provider': {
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
