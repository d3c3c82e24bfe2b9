import { type Item, runMutation } from '@/backend';
import { certainItem } from '@/features/items/certainItem';
import { useForm } from '@/state/generic';
import { checkOnline } from '@/state/tellFailure';
import { inTurn, useSave } from '@/state/useSave';
import { dispatch, dispatchSync, getState } from '@/store';
import { type PurchaseData, partsToSave, withChanges } from './purchaseData';

/** The one form that the editor, the two warranty screens and the provider picker share. */
export function usePurchaseForm(item: Item) {
  const form = withChanges(item, useForm('purchaseDataForm')?.[item.uuid]);
  const { isSaving, save } = useSave('The purchase details were not saved.');
  // At once: DONE may follow the last letter before the queue has moved.
  const change = (changes: PurchaseData) => dispatchSync(['change-purchase-data', item.uuid, changes]);
  return {
    form,
    change,
    isSaving,
    /** Sends all that was changed, after a last change. Resolves to whether it was saved; if not, the user was told. */
    async save(changes: PurchaseData = {}): Promise<boolean> {
      change(changes);
      return checkOnline() && save(() => sendChanges(item));
    },
  };
}

async function sendChanges(item: Item): Promise<void> {
  // As it stands now: the editor may close before these have their turn.
  const changes = getState().forms.purchaseDataForm?.[item.uuid] ?? {};
  dispatchSync(['purchase-data-sent', item.uuid, changes]);
  try {
    // A warranty's DONE does not wait for its answer, and the next save must not overtake it.
    await inTurn(`purchase ${item.uuid}`, () => updatePurchaseData(item, changes));
  } finally {
    const settle = () => dispatch(['purchase-data-settled', item.uuid, changes]);
    certainItem(item).then(settle, settle);
  }
}

async function updatePurchaseData(shown: Item, changes: PurchaseData): Promise<void> {
  // With what the saves before this one have changed.
  const item = await certainItem(shown);
  const parts = partsToSave(withChanges(item, changes), item);
  const { installation } = parts;
  await runMutation('mutation/update-asset-purchase-data', {
    ...parts,
    id: item.uuid,
    installation: installation && { ...installation, installer: installation.installer?.uuid ?? null },
  });
  dispatchSync(['purchase-data-saved', item.uuid, parts]);
}
