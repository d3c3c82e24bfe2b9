/** Creates the item that the add flow has described, and saves what the user changes on it afterwards. */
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
/** What is shown of the new item, from its creation or from a later look. */
export interface NewItem
  extends Pick<Created | FetchedItem, 'id' | 'uuid' | 'manufacturerName' | 'modelNumber' | 'alertStatus'> {
  primaryImage: { link: string | null } | null;
}

export interface TargetGroup {
  id: Uuid;
  name?: string | null;
}

/** What is sent of an item: everything the user has said so far. */
export interface NewItemDraft {
  group: TargetGroup | undefined;
  /** What the user calls it. */
  name: string;
  answers: NewItemAnswers;
}

/**
 * The group that the flow was started for, else the one for everything else, always of the flow's own home. Undefined
 * when that has no group. Fails with a `reason` when it has gone meanwhile.
 */
export async function resolveTargetGroup(
  requested: Uuid | undefined,
  home: AddFlow['home'],
  visit: Visit,
): Promise<TargetGroup | undefined> {
  const known = home ?? readSub('surroundings', requested)?.home;
  // A group whose home is not known yet is known from its own screen.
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

/** What the first try has begun with; its answer may be lost. Kept in the route, so that a reload of the page knows it. */
type FirstAttempt = NonNullable<AddFlow['firstAttempt']>;

/**
 * Creates the item once, however often the person has to try. `created` is absent when an earlier try had made it. Fails
 * when nobody knows of one.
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

const plain = (text: string | null | undefined) => text?.toLowerCase().replace(/[^\p{L}\p{N}]/gu, '');

/**
 * The catalogue respells what it knows, and a label can turn out to be anything. Of what was typed the model tells most:
 * somebody else may be adding another one of the same brand.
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

/** What the first try has made. Somebody else may be adding to the same group: a photographed item is known by its photo. */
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
