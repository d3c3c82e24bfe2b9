import { type Item, runMutation } from '@/backend';
import { answerIn, useForm } from '@/state/generic';
import { reloadIfUnanswered } from '@/state/reloadIfUnanswered';
import { checkOnline } from '@/state/tellFailure';
import { inTurn, useSave } from '@/state/useSave';
import { dispatchSync, getState } from '@/store';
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
    /** Sends the whole form, after a last change. Resolves to whether it was saved; if not, the user was told. */
    async save(changes: PurchaseData = {}): Promise<boolean> {
      change(changes);
      // A warranty's DONE does not wait for its answer, and the next save must not overtake it.
      return checkOnline() && save(() => inTurn(() => updatePurchaseData(item, withChanges(form, changes))));
    },
  };
}

async function updatePurchaseData(item: Item, form: PurchaseData): Promise<void> {
  // What there is to clear includes what the save before this one has added.
  const parts = partsToSave(form, answerIn(getState(), ['asset', item.uuid])?.data?.asset ?? item);
  const { installation } = parts;
  await runMutation('mutation/update-asset-purchase-data', {
    ...parts,
    id: item.uuid,
    installation: installation && { ...installation, installer: installation.installer?.uuid },
  }).catch(reloadIfUnanswered(['get-asset', { id: item.uuid }]));
  dispatchSync(['purchase-data-saved', item.uuid, parts]);
}
