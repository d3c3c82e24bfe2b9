import { Keyboard } from 'react-native';
import { type Item, runMutation } from '@/backend';
import { fetchLatestItem, saveQueueOfItem } from '@/features/items/fetchLatestItem';
import { assetDisplayName } from '@/features/items/names';
import { explainIfDeleted, explainIfItemDeleted } from '@/features/properties/explainIfDeleted';
import { serviceProviderName } from '@/features/providers/names';
import { isProviderDeleted } from '@/features/providers/saveProvider';
import type { Id } from '@/lib/ids';
import { editsOf } from '@/state/formEdits';
import { checkOnlineOrWarn } from '@/state/showRequestFailure';
import { useRecordForm } from '@/state/useRecordForm';
import { dispatch, dispatchSync, readSub } from '@/store';
import {
  defaultDuration,
  flattenPurchaseData,
  type PurchaseChanges,
  type PurchaseData,
  partsToSave,
  type WarrantyName,
  withChanges,
} from './purchaseData';
import { missingStartMessage } from './warrantyRules';

const notSaved = 'The purchase details were not saved.';

/**
 * The form for an item's purchase, installer and warranties. The purchase screen, the two warranty screens
 * and the provider picker share its unsaved changes.
 */
export function usePurchaseForm(item: Item) {
  const name = `purchase of ${item.uuid}`;
  const { formValues, edit, isSaving, submit } = useRecordForm(
    name,
    flattenPurchaseData(withChanges(item)),
    notSaved,
    saveQueueOfItem(item),
  );
  const form = withChanges({}, formValues);
  const change = (changes: PurchaseData) => edit(flattenPurchaseData(changes));
  return {
    form,
    change,
    isSaving,
    /**
     * Saves all changes. `warranty` names the warranty on whose screen the user tapped DONE. If the user has
     * chosen no duration there, the warranty gets the duration that the screen suggests.
     */
    async save(leave: () => void, warranty?: WarrantyName): Promise<void> {
      // Closing the keyboard formats an amount that is being typed. Do this before the save starts, or the
      // new format would count as another edit.
      Keyboard.dismiss();
      const { duration, isForLife } = (warranty && form[warranty]) ?? {};
      const lacksDuration = warranty && duration?.value == null;
      const usual = lacksDuration && !(`${warranty}.length` in editsOf(name).entered) ? warranty : undefined;
      if (lacksDuration) change({ [warranty]: { duration: defaultDuration, isForLife } });
      if (!checkOnlineOrWarn()) return;

      let removeLostInstaller = () => {};
      const send = async (changes: PurchaseChanges) => {
        const latestItem = await fetchLatestItem(item);
        // A start date may be missing: another member may have cleared it since the form was opened.
        const missingMessage = missingStartMessage(withChanges(latestItem, changes), changes, warranty);
        if (missingMessage) {
          dispatch(['modal', `${notSaved} ${missingMessage}`]);
          return false;
        }
        await updatePurchaseData(latestItem, partsToSave(latestItem, changes, usual), installer => {
          removeLostInstaller = () => change({ installation: { installer } });
        });
      };
      await submit(
        changes => explainIfItemDeleted(item, send(changes)),
        leave,
        `The purchase details of ${assetDisplayName(item) || 'an item'} were not saved.`,
      );
      // If the chosen installer was deleted, the save has failed. Replace the installer in the form, so that
      // the next save can succeed. If the form has no edits, it was closed in the meantime: leave it alone.
      if (Object.keys(editsOf(name).entered).length > 0) removeLostInstaller();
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

/**
 * If another member has deleted the chosen installer, the save fails with a message that says so. `onLost`
 * then gets the installer that was saved before, if any, to put it back into the form.
 */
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
    isDeleted: () => isProviderDeleted(home.uuid, id),
    onDeleted() {
      const storedInstaller = item.installation?.installer;
      onLost(storedInstaller && storedInstaller.id !== id ? storedInstaller : null);
      dispatch(['service-provider-deleted', { home: home.uuid, id }]);
    },
  };
  return explainIfDeleted(subject, home, sending, () => 'You can choose another installer.');
}
