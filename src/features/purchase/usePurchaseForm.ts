import { type Item, runMutation } from '@/backend';
import { certainItem } from '@/features/items/certainItem';
import { unlessItemLost } from '@/features/properties/unlessLost';
import { useForm } from '@/state/generic';
import { checkOnline } from '@/state/tellFailure';
import { changesIn, noEdits, withoutSaved } from '@/state/useEdits';
import { inTurn, useSave } from '@/state/useSave';
import { dispatch, dispatchSync, getState } from '@/store';
import {
  finishedChanges,
  type PurchaseChanges,
  type PurchaseData,
  partsToSave,
  withChanges,
} from './purchaseData';

/** The one form that the editor, the two warranty screens and the provider picker share. */
export function usePurchaseForm(item: Item) {
  const form = withChanges(item, useForm('purchaseDataForm')?.[item.uuid]?.entered);
  const { isSaving, save } = useSave('The purchase details were not saved.');
  // At once: DONE may follow the last letter before the queue has moved.
  const change = (changes: PurchaseData) => dispatchSync(['change-purchase-data', item.uuid, changes]);
  return {
    form,
    change,
    isSaving,
    /**
     * Sends all that was changed, after a last change. Resolves to whether the form may close: the user was told of a
     * failure, or has typed on meanwhile.
     */
    async save(changes: PurchaseData = {}): Promise<boolean> {
      change(changes);
      const entered = () =>
        finishedChanges(getState().forms.purchaseDataForm?.[item.uuid]?.entered ?? noEdits.entered);
      const sent = entered();
      const isSaved = checkOnline() && (await save(() => unlessItemLost(item, sendChanges(item))));
      return isSaved && withoutSaved({ entered: entered() }, sent) === noEdits;
    },
  };
}

async function sendChanges(item: Item): Promise<void> {
  // As it stands now: the editor may close before these have their turn.
  const changes = changesIn(getState().forms.purchaseDataForm?.[item.uuid] ?? noEdits);
  dispatchSync(['purchase-data-sent', item.uuid, changes]);
  const settle = () => dispatch(['purchase-data-settled', item.uuid, changes]);
  try {
    // A warranty's DONE does not wait for its answer, and the next save must not overtake it.
    await inTurn(`purchase ${item.uuid}`, () => updatePurchaseData(item, changes));
    settle();
  } catch (error) {
    certainItem(item).then(settle, settle);
    throw error;
  }
}

async function updatePurchaseData(shown: Item, changes: PurchaseChanges): Promise<void> {
  const item = await certainItem(shown);
  const parts = partsToSave(item, changes);
  const { installation } = parts;
  await runMutation('mutation/update-asset-purchase-data', {
    ...parts,
    id: item.uuid,
    installation: installation && { ...installation, installer: installation.installer?.uuid ?? null },
  });
  dispatchSync(['purchase-data-saved', item.uuid, changes, parts]);
}
