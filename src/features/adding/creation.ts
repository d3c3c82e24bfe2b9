/**
 * Creates the item that the user has described, and finds it again if the answer to the creation was lost.
 */
import { type AnswerTo, RequestFailure, runMutation, runQuery } from '@/backend';
import { captureException } from '@/device/crash';
import { fetchFilesAt, isSameUpload } from '@/features/files/createFromUploads';
import { uploadPhoto } from '@/features/files/uploadFile';
import { explainIfTargetDeleted } from '@/features/properties/explainIfDeleted';
import { placeOfHome } from '@/features/properties/names';
import type { Id, Uuid } from '@/lib/ids';
import { logger } from '@/lib/log';
import type { AddFlow, NewItemAnswers } from '@/routes';
import { hasDefinitelyFailed, ignoreRefusal, lookupOptions } from '@/state/createOnce';
import { groupDetailsIn } from '@/state/household';
import { defaultGroup, withoutExampleGroup } from '@/state/places';
import { findSurroundings } from '@/state/useSurroundings';
import type { Visit } from '@/state/visit';
import { dispatch, getState, readSub } from '@/store';

const log = logger('abodely-mobile.features.adding');

type Created = NonNullable<NonNullable<AnswerTo<'mutation/asset-create'>['asset_create']>['asset']>;
type FetchedItem = NonNullable<AnswerTo<'query/asset'>['asset']>;
/** The fields that the screen shows of a new item. The creation returns them, and so do later queries. */
export interface NewItem
  extends Pick<Created | FetchedItem, 'id' | 'uuid' | 'manufacturerName' | 'modelNumber' | 'alertStatus'> {
  primaryImage: { link: string | null } | null;
}

export interface TargetGroup {
  id: Uuid;
  name?: string | null;
}

/** Everything that the user has said about the new item so far. */
export interface NewItemDraft {
  group: TargetGroup | undefined;
  /** The name that the user has typed. May be empty. */
  name: string;
  answers: NewItemAnswers;
}

/**
 * Finds the group for the new item. This is the `requested` group or, if it was deleted, the default group of
 * the same home. Undefined if the home has no group. If the user can no longer open the home, the error has a
 * `reason` to show.
 */
export async function resolveTargetGroup(
  requested: Uuid | undefined,
  home: AddFlow['home'],
  visit: Visit,
): Promise<TargetGroup | undefined> {
  const known = home ?? readSub('surroundings', requested)?.home;
  // If the app does not know the group's home yet, but has loaded the group itself, use that group.
  const opened = requested && !known && groupDetailsIn(getState(), requested);
  if (opened && withoutExampleGroup([opened]).length > 0) return { id: requested, name: opened.name };
  const own = known ?? (await homeOf(requested));
  if (!own) return undefined;

  const groups = await explainIfTargetDeleted(placeOfHome(own), own, groupsOf(own.id), visit);
  return groups.find(group => group.id === requested) ?? defaultGroup(groups);
}

const homeOf = async (placeUuid: Uuid | undefined): Promise<AddFlow['home']> =>
  placeUuid ? (await findSurroundings(placeUuid))?.home : (readSub('shown-property') ?? undefined);

async function groupsOf(id: Id): Promise<TargetGroup[]> {
  const { property } = await runQuery('query/property-groups', { id });
  if (!property) throw new RequestFailure('refused', 'The answer holds no home.');
  return withoutExampleGroup(property.assetGroups).map(({ uuid, name }) => ({ id: uuid, name }));
}

const variablesOf = ({ group, name, answers }: NewItemDraft) => ({
  assetGroupId: group?.id as Uuid,
  nickname: name.trim(),
  modelNumber: answers.modelName,
  manufacturerName: answers.brandName,
  ...(answers.tagName && { tagName: answers.tagName }),
  ...(answers.barCodeData && { barCode: answers.barCodeData }),
});

/**
 * The first attempt to create the item. If its answer gets lost, a retry needs this to find the item. It is
 * stored in the route's parameters, which survive a reload of the page.
 */
type FirstAttempt = NonNullable<AddFlow['firstAttempt']>;

/**
 * Creates the item. After a lost answer, a retry first looks for the item, so that it is not created twice.
 * If the retry finds the item, `created` is absent.
 */
export async function createItem(
  draft: NewItemDraft,
  firstAttempt: FirstAttempt | undefined,
  saveProgress: (firstAttempt: FirstAttempt | undefined) => void,
): Promise<{ uuid: Uuid; created?: NewItem }> {
  const group = draft.group?.id as Uuid;
  const photo = draft.answers.nameplateImage;
  const label = firstAttempt?.label ?? (photo && (await uploadPhoto(photo)));
  const equalUuids = await equalItems(draft).catch(ignoreRefusal);
  const existingUuid =
    firstAttempt && equalUuids && (await findCreatedItem(equalUuids, firstAttempt).catch(ignoreRefusal));
  if (!firstAttempt && equalUuids) saveProgress({ group, older: equalUuids, label });
  const created = existingUuid
    ? undefined
    : await sendItem(draft, label).catch(error => {
        if (!firstAttempt && hasDefinitelyFailed(error)) saveProgress(undefined);
        throw error;
      });
  saveProgress(undefined);
  const uuid = created?.uuid ?? (existingUuid as Uuid);
  dispatch(['set-latest-created-asset', uuid]);
  if (!created) dispatch(['get-asset-groups']);
  dispatch(['items-changed']);
  return { uuid, created };
}

/** Prepares a name for comparison: the backend may have changed the spelling that the user typed. */
const plain = (text: string | null | undefined) => text?.toLowerCase().replace(/[^\p{L}\p{N}]/gu, '');

/**
 * Returns the items in the group that look like the new item. They have the same model or, if the user has
 * entered no model, the same brand or kind. If the user took a photo of the label, the app does not know the
 * model, so this returns all items.
 */
async function equalItems({ group: target, answers }: NewItemDraft): Promise<Uuid[]> {
  const { group } = await runQuery('query/group-assets', { uuid: target?.id as Uuid }, lookupOptions);
  const isSame = (typed: string | undefined, stored: string | null) =>
    !!typed && plain(typed) === plain(stored);
  return (group?.assets ?? [])
    .filter(
      item =>
        answers.nameplateImage ||
        (answers.modelName
          ? isSame(answers.modelName, item.modelNumber)
          : isSame(answers.brandName, item.manufacturerName) || isSame(answers.tagName, item.tagName)),
    )
    .map(({ uuid }) => uuid);
}

/**
 * Finds the item that the first attempt has created: one that was not among the `older` items. If the user
 * took a photo of the label, the item must have that photo, since another member may have added items, too.
 */
async function findCreatedItem(
  equalUuids: readonly Uuid[],
  { older, label }: FirstAttempt,
): Promise<Uuid | undefined> {
  for (const uuid of equalUuids.filter(uuid => !older.includes(uuid))) {
    const labels = label && (await fetchFilesAt({ kind: 'item', uuid }, { category: 'nameplate' }));
    if (!labels || labels.some(({ link }) => isSameUpload(link, label))) return uuid;
  }
}

export const wasItemCreated = async (draft: NewItemDraft, firstAttempt: FirstAttempt) =>
  (await findCreatedItem(await equalItems(draft), firstAttempt)) !== undefined;

async function sendItem(draft: NewItemDraft, nameplateLink: string | undefined): Promise<NewItem> {
  const variables = { ...variablesOf(draft), ...(nameplateLink && { nameplateLink }) };
  log.info('[create asset variables]', variables);
  const { brandName, modelName, tagName } = draft.answers;
  if (![brandName, modelName, tagName, draft.name, nameplateLink].some(Boolean)) {
    const error = new Error('Empty asset create mutation!');
    captureException(error, { extra: { draft, variables } });
    throw error;
  }

  const answer = await runMutation('mutation/asset-create', variables);
  const item = answer.asset_create?.asset;
  if (!item) throw new Error('The answer holds no item.');
  dispatch(['asset-groups-updated', answer.asset_create?.property?.assetGroups, draft.group?.id]);
  return item;
}

export async function fetchItem(uuid: Uuid): Promise<FetchedItem> {
  const { asset } = await runQuery('query/asset', { id: uuid });
  if (!asset) throw new Error('The answer holds no item.');
  return asset;
}
