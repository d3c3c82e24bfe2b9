import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { isRecordDeleted, RequestFailure, runMutation } from '@/backend';
import { captureException } from '@/device/crash';
import { isNetworkOnline } from '@/device/network';
import { useReceivedValue } from '@/features/files/receivedValues';
import { saveQueueOfItem } from '@/features/items/fetchLatestItem';
import { explainIfDeleted, explainIfTargetDeleted } from '@/features/properties/explainIfDeleted';
import { changesSince } from '@/lib/changesSince';
import type { Uuid } from '@/lib/ids';
import { logger } from '@/lib/log';
import { type AddFlow, type NewItemAnswers, resetToHome, useSetRouteParams } from '@/routes';
import { placeOfGroup } from '@/state/places';
import { runIfOnline } from '@/state/runIfOnline';
import { setFlag } from '@/state/shared';
import { checkOnlineOrWarn } from '@/state/showRequestFailure';
import { useSave } from '@/state/useSave';
import { useVisit } from '@/state/visit';
import { dispatch } from '@/store';
import {
  createItem,
  fetchItem,
  type NewItem,
  resolveTargetGroup,
  type TargetGroup,
  wasItemCreated,
} from './creation';

const log = logger('abodely-mobile.features.adding');

interface ChangeableFields {
  nickname: string;
  assetGroupId: Uuid | undefined;
}

/** How long to wait before loading the new item again. By then the backend has read most labels. */
const REFETCH_DELAY_MS = 6000;

/**
 * `creating`: until the backend has created the item. `looking`: the backend is reading the photo of the
 * label. `saving`: a change is being saved. `failed`: the item could not be created or loaded. `groupless`:
 * the user has to choose a group first.
 */
export type NewItemPhase = 'creating' | 'looking' | 'ready' | 'saving' | 'failed' | 'groupless';

const titleOf = (name: string, { tagName, brandName, modelName }: NewItemAnswers) =>
  name.trim() || tagName || [brandName, modelName].filter(Boolean).join(' ');

/**
 * Creates the item as soon as the screen opens. If the user leaves the screen early, the item is created all
 * the same. Later, `saveThen` saves the name and the group that the user has chosen.
 */
export function useCreateItem(flow: AddFlow & { data?: NewItemAnswers }) {
  const [phase, setPhase] = useState<Exclude<NewItemPhase, 'saving'>>('creating');
  const [item, setItem] = useState<NewItem>();
  const [name, setName] = useState('');
  const [group, chooseGroup] = useState<TargetGroup>();
  useReceivedValue('place', ({ uuid, name }) => chooseGroup({ id: uuid, name }));
  const creation = useSave('Your item was not added.');
  const change = useSave('Your changes were not saved.', item && saveQueueOfItem(item));
  const setRouteParams = useSetRouteParams<'add-success'>();
  const visit = useVisit();
  /**
   * The item's name and group as the backend may have stored them. If a save gets no answer, the old and the
   * new values are both possible, so this contains both.
   */
  const storedFields = useRef<ChangeableFields[]>([]);
  const fields: ChangeableFields = { nickname: name.trim(), assetGroupId: group?.id };
  const latestFields = useRef(fields);
  useEffect(() => {
    latestFields.current = fields;
  });

  const answers: NewItemAnswers = { ...flow.data, tagName: flow.tagName ?? flow.data?.tagName };
  /** Keeps the progress in the route's parameters, as these survive a reload of the page. */
  const saveProgress = (progress: Pick<AddFlow, 'firstAttempt' | 'createdItem'>) => {
    if (visit.current) setRouteParams(progress);
  };

  function show(newItem: NewItem) {
    setItem(newItem);
    setPhase('ready');
  }

  function showFetchedItem(fetchedItem: Awaited<ReturnType<typeof fetchItem>>) {
    storedFields.current = [{ nickname: fetchedItem.nickname ?? '', assetGroupId: fetchedItem.parent?.id }];
    setName(typed => typed || (fetchedItem.nickname ?? ''));
    show(fetchedItem);
  }

  async function create(isRetry: boolean) {
    const { firstAttempt } = flow;
    const chosen =
      group ?? (await resolveTargetGroup(firstAttempt?.group ?? flow.parentId, flow.home, visit));
    if (!chosen) return setPhase('groupless');
    if (visit.current) chooseGroup(chosen);

    // The first attempt may have created the item in the group that was chosen then. So use the same group
    // again. If the user has chosen another group since, the next save moves the item there.
    const id = firstAttempt?.group ?? chosen.id;
    const draft = { group: { id }, name, answers };
    // If the screen opens with a `firstAttempt`, the page was reloaded while the item was being created. The
    // backend may still create the item. So send it again only if the user taps RETRY.
    if (firstAttempt && !isRetry && !(await wasItemCreated(draft, firstAttempt))) return setPhase('failed');
    const { uuid, created } = await explainIfTargetDeleted(
      placeOfGroup({ id, name: chosen.name }),
      flow.home,
      createItem(draft, firstAttempt, begun => saveProgress({ firstAttempt: begun })),
      visit,
    );
    dispatch(['increment-app-opened-count']);
    dispatch(['get-asset-group', { id }]);
    saveProgress({ createdItem: uuid });
    if (!visit.current) return;
    if (!created) return showFetchedItem(await fetchItem(uuid));
    storedFields.current = [{ nickname: name.trim(), assetGroupId: id }];
    if (answers.nameplateImage) awaitLabel(created);
    else show(created);
  }

  async function awaitLabel(created: NewItem) {
    setPhase('looking');
    await new Promise(resolve => setTimeout(resolve, REFETCH_DELAY_MS));
    if (!visit.current) return;
    const fetchedItem = await fetchItem(created.uuid).catch(() => created);
    if (fetchedItem.alertStatus !== created.alertStatus) {
      dispatch(['get-asset-groups']);
      dispatch(['items-changed']);
    }
    if (visit.current) show(fetchedItem);
  }

  /** Shows an item that was already created, for example after a reload of the page. */
  async function loadCreatedItem(uuid: Uuid) {
    const fetchedItem = await fetchItem(uuid);
    const { id, name: groupName } = fetchedItem.parent ?? {};
    if (visit.current && !group && id) chooseGroup({ id, name: groupName });
    showFetchedItem(fetchedItem);
  }

  function fail(error: unknown) {
    log.warn('[ERROR] Asset create error', error);
    // If the user has left this screen, pass the error on: `useSave` then shows a message. Otherwise this
    // screen shows the failure itself.
    if (!visit.current) throw error;
    const reason = error instanceof RequestFailure && error.reason;
    if (reason) {
      // The home or group was deleted, with everything that an earlier attempt created there. The user has to
      // choose another group.
      saveProgress({ firstAttempt: undefined });
      chooseGroup(undefined);
      dispatch(['modal', reason]);
      return setPhase('groupless');
    }
    captureException(error);
    setPhase('failed');
  }

  /** Called if another member has deleted the item. Reloads the groups and returns to the home screen. */
  function leave() {
    dispatch(['get-asset-groups']);
    if (visit.current) resetToHome();
  }

  const showOfflineDialog = (retry: () => void) =>
    setFlag('showAssetCreateOfflinePrompt', { retry, close: () => setPhase('failed') });

  function start(isRetry: boolean) {
    const { createdItem } = flow;
    const title = titleOf(name, answers);
    setPhase('creating');
    runIfOnline(isNetworkOnline, showOfflineDialog, () =>
      creation.save(
        () => (createdItem ? loadCreatedItem(createdItem) : create(isRetry)).catch(fail),
        title ? `Your item "${title}" was not added.` : undefined,
      ),
    );
  }
  const onOpen = useEffectEvent(() => start(false));
  useEffect(() => onOpen(), []);

  return {
    phase: change.isSaving ? ('saving' as const) : phase,
    item,
    group,
    name,
    setName,
    answers,
    retry: () => start(true),
    /**
     * Saves the name and the group, then calls `goOn`. Does not call `goOn` if the user has left the screen
     * in the meantime, or has changed the name or the group again.
     */
    saveThen: (goOn: (saved: NewItem, savedIn: TargetGroup | undefined) => void) => {
      if (!item || !checkOnlineOrWarn()) return;
      const title = titleOf(name, answers);
      change.save(
        async () => {
          const changes = changesSince(fields, storedFields.current);
          const storedGroup = storedFields.current[0]?.assetGroupId;
          storedFields.current = [...storedFields.current, fields];
          if (Object.keys(changes).length > 0) {
            const answer = await explainIfDeleted(
              {
                name: title || 'Your item',
                isDeleted: () => isRecordDeleted('Asset', item.uuid),
                onDeleted: leave,
              },
              flow.home,
              runMutation('mutation/asset-update', { id: item.uuid, ...changes }),
            );
            dispatch(['asset-saved', { ...item, parent: { id: storedGroup } }, answer]);
          }
          storedFields.current = [fields];
          const isChangedSince = Object.keys(changesSince(latestFields.current, [fields])).length > 0;
          if (visit.current && !isChangedSince) goOn(item, group);
        },
        `Your changes to ${title || 'an item'} were not saved.`,
      );
    },
  };
}
