import { useEffect, useState } from 'react';
import { type Item, runMutation } from '@/backend';
import { logAnalyticsEvent } from '@/device/analytics';
import { saveQueueOfItem } from '@/features/items/fetchLatestItem';
import { assetDisplayName } from '@/features/items/names';
import { assetAlertStatus } from '@/features/items/status';
import { useLoadedOrClose } from '@/features/items/useLoadedOrClose';
import { useRouteParams } from '@/routes';
import { saveInQueue } from '@/state/saves';
import { useAnswer } from '@/state/shared';
import { isStillLoading } from '@/state/shownSlots';
import { useAutoRefetch } from '@/state/useAutoRefetch';
import { dispatch, useSub } from '@/store';
import { type DialogName, dialogsByPriority, type ItemActions, type ItemEditSheetState } from './types';

async function cancelIdentification({ uuid }: Item): Promise<void> {
  await runMutation('mutation/asset-cancel-transcription', { id: uuid });
  dispatch(['clear-asset-alert-status-locally', uuid]);
  dispatch(['remove-asset-from-summary-section', { uuid, sectionKey: 'clarifications' }]);
  // Reloads the item, since the mutation also changes other fields, such as `transcriptionStatus`.
  dispatch(['get-asset', { id: uuid }]);
  // Updates the badge on the group's card.
  dispatch(['get-asset-groups']);
}

/** The state of the item's screen, and the actions that its sections can call. */
export function useItemScreen() {
  const { id, isExample } = useRouteParams('asset');
  const slot = useAnswer(['asset', id]);
  const item = useLoadedOrClose(slot, slot?.data?.asset, useSub('known-asset', id));
  const [editing, setEditing] = useState<ItemEditSheetState>();
  const [requestedDialogs, setRequestedDialogs] = useState<readonly DialogName[]>([]);
  const [isClarificationDismissed, setClarificationDismissed] = useState(false);
  const [labelRequests, setLabelRequests] = useState(0);
  const reload = () => dispatch(['get-asset', { id }]);
  useAutoRefetch(['asset', id], reload);

  // The state may still have the item's old data, from the last time that this screen was open. The first
  // frame shows the loading state instead, until the reload has started.
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    const frame = requestAnimationFrame(() => setReady(true));
    return () => cancelAnimationFrame(frame);
  }, []);

  const actions: ItemActions = {
    reload,
    showLabelPhoto: () => setLabelRequests(before => before + 1),
    edit: field => {
      if (!item) return;
      if (field) logAnalyticsEvent('open_asset_edit_form', { 'asset-data': item, 'data-field': field });
      setEditing({ field, isClarification: assetAlertStatus(item) === 'status/rejected' });
    },
    endEditing: () => setEditing(undefined),
    cancelIdentification: async () => {
      if (!item) return;
      const send = () => cancelIdentification(item);
      const failureMessage = `Your answer about ${assetDisplayName(item) || 'your item'} was not saved.`;
      if (await saveInQueue(saveQueueOfItem(item), failureMessage, send)) setClarificationDismissed(true);
    },
    openDialog: dialog => setRequestedDialogs(now => [...now, dialog]),
    closeDialog: dialog => setRequestedDialogs(now => now.filter(other => other !== dialog)),
  };
  return {
    id,
    /** Absent until it is loaded. */
    item,
    // During a reload the screen usually shows its loading state. But if a save got no answer, the reload may
    // take long, so the screen keeps showing the item as it was.
    isLoading: !isReady || (isStillLoading(slot) && !(item && slot?.isInvalidated)),
    isExample: isExample ?? item?.parent?.sample === true,
    labelRequests,
    isClarificationDismissed,
    editing,
    dialog: dialogsByPriority.find(name => requestedDialogs.includes(name)),
    actions,
  };
}
