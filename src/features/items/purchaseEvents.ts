import type { Item, ServiceProvider } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { stripTypenameKeys } from '@/lib/stripTypenameKeys';
import { request } from '@/state/requests';
import { dispatch, type StorePart } from '@/store';
import { normalizePurchaseMoneyFields } from './purchase';

/** Where, when and for how much an item was bought, who installed it, and its warranties. */
export interface PurchaseDataForm
  extends Partial<Pick<Item, 'purchase' | 'installation' | 'manufacturerWarranty' | 'extendedWarranty'>> {
  /** The item's. */
  id: Uuid;
  /** The group's. */
  parentId?: Uuid | null;
}

declare module '@/state' {
  interface Forms {
    purchaseDataForm: PurchaseDataForm;
    /** The installer just picked; it wins over the one that the item has. */
    selectedServiceProvider: { serviceProvider?: Pick<ServiceProvider, 'id' | 'uuid'> | null };
  }
}
declare module '@/store' {
  interface Events {
    /** Saves the form. Without a connection the user is told, and neither function is called. */
    'update-purchase-data': [{ onSuccess?: () => void; onError?: () => void }?];
  }
}

export const purchaseEvents = {
  'update-purchase-data': ({ state }, { onSuccess, onError } = {}) => {
    const { purchaseDataForm, selectedServiceProvider } = state.forms;
    if (!purchaseDataForm) return;
    if (!state.session.online) return { dispatch: ['modal', 'message/offline'] };

    const { id, parentId, installation, ...form } = normalizePurchaseMoneyFields(
      stripTypenameKeys(purchaseDataForm),
    );
    const installer = selectedServiceProvider?.serviceProvider ?? installation?.installer;
    return {
      dispatch: request('mutation/update-asset-purchase-data', {
        key: 'update-asset-purchase-data',
        variables: {
          id,
          purchase: form.purchase,
          installation: { ...installation, installer: installer?.uuid },
          manufacturerWarranty: form.manufacturerWarranty,
          extendedWarranty: form.extendedWarranty,
        },
        success: () => {
          dispatch(['get-asset-group', { id: parentId }]);
          dispatch(['get-asset', { id }]);
          dispatch(['summary-section-fetch-warranty']);
          onSuccess?.();
        },
        error: () => onError?.(),
      }),
    };
  },
} satisfies StorePart['events'];
