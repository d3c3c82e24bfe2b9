import { Keyboard } from 'react-native';
import { type Item, runMutation } from '@/backend';
import { latestItem, lineOfItem } from '@/features/items/latestItem';
import { assetDisplayName } from '@/features/items/names';
import { explainLoss, explainLossOfItem } from '@/features/properties/explainLoss';
import { serviceProviderName } from '@/features/providers/names';
import { isProviderGone } from '@/features/providers/saveProvider';
import type { Id } from '@/lib/ids';
import { editsOf } from '@/state/formEdits';
import { checkOnline } from '@/state/tellFailure';
import { useRecordForm } from '@/state/useRecordForm';
import { dispatch, dispatchSync, readSub } from '@/store';
import {
  fieldsOf,
  type PurchaseChanges,
  type PurchaseData,
  partsToSave,
  usualDuration,
  type WarrantyName,
  withChanges,
} from './purchaseData';
import { missingStart } from './warrantyRules';

const notSaved = 'The purchase details were not saved.';

/** The one form that the editor, the two warranty screens and the provider picker share. */
export function usePurchaseForm(item: Item) {
  const name = `purchase of ${item.uuid}`;
  const { shown, edit, isSaving, submit } = useRecordForm(
    name,
    fieldsOf(withChanges(item)),
    notSaved,
    lineOfItem(item),
  );
  const form = withChanges({}, shown);
  const change = (changes: PurchaseData) => edit(fieldsOf(changes));
  return {
    form,
    change,
    isSaving,
    /** Sends all that was changed. A warranty that is named and has no duration gets the usual one. */
    async save(leave: () => void, warranty?: WarrantyName): Promise<void> {
      // An amount takes its shape when its field is left: later that would pass for typing on.
      Keyboard.dismiss();
      const { duration, isForLife } = (warranty && form[warranty]) ?? {};
      const lacksDuration = warranty && duration?.value == null;
      const usual = lacksDuration && !(`${warranty}.length` in editsOf(name).entered) ? warranty : undefined;
      if (lacksDuration) change({ [warranty]: { duration: usualDuration, isForLife } });
      if (!checkOnline()) return;

      let withoutLost = () => {};
      const send = async (changes: PurchaseChanges) => {
        const now = await latestItem(item);
        // Somebody else may have cleared it since DONE.
        const request = missingStart(withChanges(now, changes), changes, warranty);
        if (request) {
          dispatch(['modal', `${notSaved} ${request}`]);
          return false;
        }
        await updatePurchaseData(now, partsToSave(now, changes, usual), installer => {
          withoutLost = () => change({ installation: { installer } });
        });
      };
      await submit(
        changes => explainLossOfItem(item, send(changes)),
        leave,
        `The purchase details of ${assetDisplayName(item) || 'an item'} were not saved.`,
      );
      // A form that was left has kept nothing.
      if (Object.keys(editsOf(name).entered).length > 0) withoutLost();
    },
  };
}

type Installer = NonNullable<PurchaseData['installation']>['installer'];

async function updatePurchaseData(
  item: Item,
  parts: PurchaseData,
  onInstallerLost: (next: Installer) => void,
): Promise<void> {
  const { installation } = parts;
  const installer = installation?.installer ?? undefined;
  const sending = runMutation('mutation/update-asset-purchase-data', {
    ...parts,
    id: item.uuid,
    installation: installation && { ...installation, installer: installer?.uuid ?? null },
  });
  await (installer ? unlessInstallerLost(item, installer, sending, onInstallerLost) : sending);
  dispatchSync(['purchase-data-saved', item.uuid, parts]);
}

/** Somebody else may have deleted the chosen provider. The rest of the form can be saved without. */
function unlessInstallerLost<T>(
  item: Item,
  { id }: { id: Id },
  sending: Promise<T>,
  onLost: (next: Installer) => void,
): Promise<T> {
  const home = readSub('surroundings', item.uuid)?.home;
  if (!home) return sending;
  const provider = readSub('service-providers', home.uuid)?.find(provider => provider.id === id);
  const subject = {
    name: provider ? serviceProviderName(provider) : 'The installer',
    isGone: () => isProviderGone(home.uuid, id),
    forget() {
      const held = item.installation?.installer;
      onLost(held && held.id !== id ? held : null);
      dispatch(['service-provider-deleted', { home: home.uuid, id }]);
    },
  };
  return explainLoss(subject, home, sending, () => 'You can choose another installer.');
}
