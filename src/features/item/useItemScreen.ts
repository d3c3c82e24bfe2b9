/*
 * Gathers the state behind the item's screen. The route names the item, the store holds the answer
 * for it, and local state holds the edit in progress and the dialogs asked for.
 */
import { useEffect, useState } from 'react';
import type { Item } from '@/backend';
import { logAnalyticsEvent } from '@/device/analytics';
import { assetAlertStatus } from '@/features/items/status';
import { useRouteParams } from '@/routes';
import { useAnswer } from '@/state/generic';
import { dispatch, useSub } from '@/store';
import { type DialogName, dialogs, type Editing, type ItemActions } from './types';

/** The item of this screen, and what can be done with it here. */
export function useItemScreen() {
  const { id, parentId, isExample = false } = useRouteParams('asset');
  // Without a slot `isLoading` is true, since it takes an explicit `false` to end the loading.
  const slot = useAnswer(['asset', id]);
  const item = slot?.data?.asset ?? undefined;
  const [editing, setEditing] = useState<Editing>();
  const [asked, setAsked] = useState<readonly DialogName[]>([]);
  const reload = () => dispatch(['get-asset', { id }]);

  const isOutdated = useSub('content-outdated');
  useEffect(() => {
    if (isOutdated) dispatch(['get-asset', { id }]);
  }, [id, isOutdated]);

  const actions: ItemActions = {
    reload,
    // Without a field the form still opens, but nothing is logged.
    edit: field => {
      if (!item) return;
      if (field) logAnalyticsEvent('open_asset_edit_form', { 'asset-data': item, 'data-field': field });
      setEditing({ field, isClarification: assetAlertStatus(item) === 'status/rejected' });
    },
    endEditing: () => setEditing(undefined),
    // Several dialogs can wait here. The one shown is the first in the order of `dialogs`, not the
    // one asked for first.
    ask: dialog => setAsked(now => [...now, dialog]),
    closeDialog: dialog => setAsked(now => now.filter(other => other !== dialog)),
  };
  return {
    id,
    /** Absent until it is loaded. */
    item: item as Item | undefined,
    isLoading: slot?.loading !== false,
    /** Of its group. */
    parentId,
    isExample,
    editing,
    dialog: dialogs.find(name => asked.includes(name)),
    actions,
  };
}
