import { type Item, runMutation } from '@/backend';
import { useForm } from '@/state/generic';
import { useSave } from '@/state/useSave';
import { dispatch, dispatchSync, useSub } from '@/store';
import { type PurchaseData, partsToSave, withChanges } from './purchaseData';

/** The one form that the editor, the two warranty screens and the provider picker share. */
export function usePurchaseForm(item: Item) {
  const form = withChanges(item, useForm('purchaseDataForm')?.[item.uuid]);
  const isOnline = useSub('online?');
  const { isSaving, save } = useSave('The purchase details were not saved.');
  // At once: DONE may follow the last letter before the queue has moved.
  const change = (changes: PurchaseData) => dispatchSync(['change-purchase-data', item.uuid, changes]);
  return {
    form,
    change,
    isSaving,
    /** Sends the whole form, after a last change. Resolves to whether it was saved; if not, the user was told. */
    async save(changes: PurchaseData = {}): Promise<boolean> {
      change(changes);
      if (isOnline) return save(() => updatePurchaseData(item, withChanges(form, changes)));
      dispatch(['modal', 'message/offline']);
      return false;
    },
  };
}

async function updatePurchaseData(item: Item, form: PurchaseData): Promise<void> {
  const parts = partsToSave(form, item);
  const { installation } = parts;
  await runMutation('mutation/update-asset-purchase-data', {
    ...parts,
    id: item.uuid,
    installation: installation && { ...installation, installer: installation.installer?.uuid },
  });
  dispatch(['purchase-data-saved', item.uuid, parts]);
}
