import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { captureException } from '@/device/crash';
import { isNetworkOnline } from '@/device/network';
import { logger } from '@/lib/log';
import { type AddFlow, type NewItemAnswers, resetToDrawer, useSetRouteParams } from '@/routes';
import { clearForm, setFormField, useForm } from '@/state/generic';
import { type Place, placeOfGroup } from '@/state/places';
import { tellFailure } from '@/state/tellFailure';
import { dispatch } from '@/store';
import {
  createItem,
  findGroup,
  type ItemDraft,
  lookAtItem,
  type NewItem,
  type TargetGroup,
  updateItem,
} from './creation';

const log = logger('abodely-mobile.features.adding');

declare module '@/state' {
  interface Forms {
    /** The item that was just added. The screen that chooses a group writes its choice here. */
    newItem: { place?: Place };
  }
}

const chooseGroup = (group: TargetGroup | undefined) =>
  setFormField('newItem', 'place', group && placeOfGroup(group));

/** The backend needs a moment to read a label; most are read by then. */
const LOOK_AGAIN_MS = 6000;

/**
 * `creating`, until the backend has the item; `looking`, while it reads the label photo; `ready`; `saving` a
 * change; `failed`, without an item.
 */
export type Phase = 'creating' | 'looking' | 'ready' | 'saving' | 'failed';

/**
 * Creates the described item as soon as the screen opens. From then on every save changes that item. Leaving
 * the screen does not stop a creation, but nothing of it reaches a later visit.
 */
export function useNewItem(flow: AddFlow & { data?: NewItemAnswers }) {
  const [phase, setPhase] = useState<Phase>('creating');
  const [item, setItem] = useState<NewItem>();
  const [name, setName] = useState('');
  const place = useForm('newItem')?.place;
  const group: TargetGroup | undefined = place && { id: place.uuid, name: place.name };
  const setRouteParams = useSetRouteParams<'add-success'>();
  const isOpen = useRef(true);

  const answers: NewItemAnswers = { ...flow.data, tagName: flow.tagName ?? flow.data?.tagName };
  const draftFor = (target: TargetGroup | undefined): ItemDraft => ({ group: target, name, answers });

  /** Runs once there is a connection; until then a prompt lies over the app. */
  function online(action: () => Promise<void>, failed: Phase) {
    if (!isNetworkOnline()) {
      const prompt = { retry: () => online(action, failed), close: resetToDrawer };
      dispatch(['toggle', 'showAssetCreateOfflinePrompt', prompt]);
      return;
    }
    action().catch(error => {
      log.warn('[ERROR] Asset create error', error);
      captureException(error);
      if (!isOpen.current) return;
      setPhase(failed);
      // That there is no item says the screen itself.
      if (failed === 'ready') tellFailure('Your changes were not saved.')(error);
    });
  }

  function show(found: NewItem) {
    setItem(found);
    setPhase('ready');
  }

  async function create() {
    const target = group ?? (await findGroup(flow));
    if (isOpen.current) chooseGroup(target);
    const created = await createItem(draftFor(target));
    dispatch(['increment-app-opened-count']);
    dispatch(['get-asset-group', { id: target?.id }]);
    if (!isOpen.current) return;
    setRouteParams({ createdItem: created.uuid });
    if (!answers.nameplateImage) return show(created);

    setPhase('looking');
    await new Promise(resolve => setTimeout(resolve, LOOK_AGAIN_MS));
    if (!isOpen.current) return;
    const found = await lookAtItem(created.uuid).catch(() => created);
    if (found.alertStatus !== created.alertStatus) dispatch(['get-asset-groups']);
    if (isOpen.current) show(found);
  }

  /** The browser has loaded the page again: the item is there already. */
  async function findCreated(uuid: NonNullable<AddFlow['createdItem']>) {
    const found = await lookAtItem(uuid);
    chooseGroup(await findGroup({ addToGroup: found.parent?.id }));
    setName(found.nickname ?? '');
    show(found);
  }

  const start = useEffectEvent(() => {
    const { createdItem } = flow;
    setPhase('creating');
    online(createdItem ? () => findCreated(createdItem) : create, 'failed');
  });
  useEffect(() => {
    isOpen.current = true;
    start();
    return () => {
      isOpen.current = false;
      clearForm('newItem');
    };
  }, []);

  return {
    phase,
    item,
    group,
    name,
    setName,
    answers,
    retry: () => {
      setPhase('creating');
      online(create, 'failed');
    },
    /** Saves name and group, then goes on, unless the user has left in the meantime. */
    saveThen: (goOn: (saved: NewItem, savedIn: TargetGroup | undefined) => void) => {
      if (!item) return;
      setPhase('saving');
      online(async () => {
        await updateItem(item.id, draftFor(group));
        if (isOpen.current) goOn(item, group);
      }, 'ready');
    },
  };
}
