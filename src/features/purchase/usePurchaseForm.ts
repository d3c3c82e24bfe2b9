import { type Item, runMutation } from '@/backend';
import { certainItem } from '@/features/items/certainItem';
import { unlessItemLost, unlessSubjectLost } from '@/features/properties/unlessLost';
import { serviceProviderName } from '@/features/providers/names';
import { isProviderGone } from '@/features/providers/saveProvider';
import type { Id } from '@/lib/ids';
import { useForm } from '@/state/generic';
import { checkOnline } from '@/state/tellFailure';
import { changesIn, noEdits, withoutSaved } from '@/state/useEdits';
import { inTurn, useSave } from '@/state/useSave';
import { dispatch, dispatchSync, getState, readSub } from '@/store';
import {
  finishedChanges,
  type PurchaseChanges,
  type PurchaseData,
  partsToSave,
  type WarrantyName,
  withChanges,
  withWholeLengths,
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
     * Sends all that was changed. A warranty that is named and has no duration gets the usual one. Resolves to whether the
     * form may close: the user was told of a failure, or has typed on meanwhile.
     */
    async save(warranty?: WarrantyName): Promise<boolean> {
      const entered = () => finishedChanges(editsOf(item).entered);
      const lacksDuration = warranty && form[warranty]?.duration?.value == null;
      const usual = lacksDuration && !(`${warranty}.duration` in entered()) ? warranty : undefined;
      if (lacksDuration) change({ [warranty]: { duration: { unit: 'years', value: 1 } } });
      const sent = entered();
      const isSaved = checkOnline() && (await save(() => unlessItemLost(item, sendChanges(item, usual))));
      return isSaved && withoutSaved({ entered: entered() }, sent) === noEdits;
    },
  };
}

const editsOf = ({ uuid }: Item) => getState().forms.purchaseDataForm?.[uuid] ?? noEdits;

async function sendChanges(item: Item, usual?: WarrantyName): Promise<void> {
  // As it stands now: the editor may close before these have their turn.
  const edits = editsOf(item);
  const changes = withWholeLengths(changesIn(edits), edits.entered);
  dispatchSync(['purchase-data-sent', item.uuid, changes]);
  const settle = () => dispatch(['purchase-data-settled', item.uuid, changes]);
  try {
    // A warranty's DONE does not wait for its answer, and the next save must not overtake it.
    await inTurn(`purchase ${item.uuid}`, () => updatePurchaseData(item, changes, usual));
    settle();
  } catch (error) {
    certainItem(item).then(settle, settle);
    throw error;
  }
}

async function updatePurchaseData(
  shown: Item,
  changes: PurchaseChanges,
  usual: WarrantyName | undefined,
): Promise<void> {
  const item = await certainItem(shown);
  const parts = partsToSave(item, changes, usual);
  const { installation } = parts;
  const installer = installation?.installer ?? undefined;
  const sending = runMutation('mutation/update-asset-purchase-data', {
    ...parts,
    id: item.uuid,
    installation: installation && { ...installation, installer: installer?.uuid ?? null },
  });
  await (installer ? unlessInstallerLost(item, installer, sending) : sending);
  dispatchSync(['purchase-data-saved', item.uuid, changes, parts]);
}

/** Somebody else may have deleted the chosen provider. The rest of the form can be saved without. */
function unlessInstallerLost<T>(item: Item, { id }: { id: Id }, sending: Promise<T>): Promise<T> {
  const home = readSub('surroundings', item.uuid)?.home;
  if (!home) return sending;
  const provider = readSub('service-providers', home.uuid)?.find(provider => provider.id === id);
  const subject = {
    name: provider ? serviceProviderName(provider) : 'The installer',
    isGone: () => isProviderGone(home.uuid, id),
    forget() {
      const held = item.installation?.installer;
      const installer = held && held.id !== id ? held : null;
      dispatchSync(['change-purchase-data', item.uuid, { installation: { installer } }]);
      dispatch(['service-provider-deleted', { home: home.uuid, id }]);
    },
  };
  return unlessSubjectLost(subject, home, sending, () => 'You can choose another installer.');
}
