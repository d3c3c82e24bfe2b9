/** Creates the item that the add flow has described, and saves what the user changes on it afterwards. */
import { type AnswerTo, runMutation, runQuery, upload } from '@/backend';
import { captureException } from '@/device/crash';
import { resizeImageForUpload } from '@/device/pictures';
import type { AnyId, Id, Uuid } from '@/lib/ids';
import { logger } from '@/lib/log';
import type { NewItemAnswers } from '@/routes';
import { createOnce, type Tries } from '@/state/createOnce';
import { answerIn } from '@/state/generic';
import { openGroupIn } from '@/state/household';
import { defaultGroup, withoutSamples } from '@/state/places';
import { dispatch, getState, readSub } from '@/store';

const log = logger('abodely-mobile.features.adding');

type Created = NonNullable<NonNullable<AnswerTo<'mutation/asset-create'>['asset_create']>['asset']>;
type Looked = NonNullable<AnswerTo<'query/asset'>['asset']>;
/** What is shown of the new item, from its creation or from a later look. */
export interface NewItem
  extends Pick<Created | Looked, 'id' | 'uuid' | 'manufacturerName' | 'modelNumber' | 'alertStatus'> {
  primaryImage: { link: string | null } | null;
}

export interface TargetGroup {
  id: Uuid;
  name?: string | null;
}

/** What is sent of an item: everything the user has said so far. */
export interface ItemDraft {
  group: TargetGroup | undefined;
  /** What the user calls it. */
  name: string;
  answers: NewItemAnswers;
}

/**
 * The group that the flow was started for, in whichever home it lies; else the shown home's one for everything
 * else. Undefined when that home has no group.
 */
export async function findGroup(asked: Uuid | undefined): Promise<TargetGroup | undefined> {
  const homeOfAsked = readSub('surroundings', asked)?.home;
  // A group that is newer than the outline of the homes is known from its own screen.
  const opened = asked && !homeOfAsked && openGroupIn(getState(), asked);
  if (opened && withoutSamples([opened]).length > 0) return { id: asked, name: opened.name };

  const id = (homeOfAsked ?? readSub('shown-property'))?.id as Id;
  const { property } = await runQuery('query/property-groups', { id });
  const groups = withoutSamples(property?.assetGroups).map(({ uuid, name }) => ({ id: uuid, name }));
  return groups.find(group => group.id === asked) ?? defaultGroup(groups);
}

const variablesOf = ({ group, name, answers }: ItemDraft) => ({
  assetGroupId: group?.id as Uuid,
  nickname: name.trim(),
  modelNumber: answers.modelName,
  manufacturerName: answers.brandName,
  ...(answers.tagName && { tagName: answers.tagName }),
  ...(answers.barCodeData && { barCode: answers.barCodeData }),
});

/** `created` is absent when an earlier try had made the item. Fails when nobody knows of one. */
export async function createItem(
  draft: ItemDraft,
  tries: Tries<null>,
): Promise<{ uuid: Uuid; created?: NewItem }> {
  const { id: uuid, created } = await createOnce<{ id: Uuid; created?: NewItem }, null>({
    tries,
    // Whatever is changed later is saved by itself.
    values: null,
    findAll: () => equalItems(draft),
    isLike: () => true,
    create: () => sendItem(draft).then(item => ({ id: item.uuid, created: item })),
  });
  dispatch(['set-latest-created-asset', uuid]);
  if (!created) dispatch(['get-asset-groups']);
  dispatch(['items-changed']);
  return { uuid, created };
}

const plain = (text: string | null | undefined) => text?.trim().toLowerCase();

/** The catalogue respells what it knows, so one equal answer is enough; and a label can turn out to be anything. */
async function equalItems({ group: target, answers }: ItemDraft): Promise<{ id: Uuid }[]> {
  const { group } = await runQuery('query/group-assets', { uuid: target?.id as Uuid });
  const isSame = (said: string | undefined, held: string | null) => !!said && plain(said) === plain(held);
  return (group?.assets ?? [])
    .filter(
      item =>
        answers.nameplateImage ||
        isSame(answers.modelName, item.modelNumber) ||
        isSame(answers.brandName, item.manufacturerName) ||
        isSame(answers.tagName, item.tagName),
    )
    .map(({ uuid }) => ({ id: uuid }));
}

/** Whether there is such an item beside the older ones. */
export const isCreated = async (draft: ItemDraft, older: readonly AnyId[]) =>
  (await equalItems(draft)).some(({ id }) => !older.includes(id));

/** Fails also when a chosen label photo could not be uploaded. */
async function sendItem(draft: ItemDraft): Promise<NewItem> {
  const photo = draft.answers.nameplateImage;
  const nameplateLink = photo && (await upload(await resizeImageForUpload(photo.uri)));
  if (photo && !nameplateLink) throw new Error('The label photo could not be uploaded.');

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
  const loadedHome = answerIn(getState(), 'asset-groups')?.data?.property;
  // Of other homes only the outline is held.
  if (loadedHome?.id === answer.asset_create?.property?.id)
    dispatch(['asset-groups-updated', answer.asset_create?.property?.assetGroups]);
  else dispatch(['fetch-change-parent-screen-data']);
  return item;
}

export async function updateItem(id: Id, draft: ItemDraft): Promise<void> {
  const variables = { ...variablesOf(draft), id };
  log.info('[create asset variables]', variables);
  await runMutation('mutation/asset-update', variables);
}

export async function lookAtItem(uuid: Uuid): Promise<Looked> {
  const { asset } = await runQuery('query/asset', { id: uuid });
  if (!asset) throw new Error('The answer holds no item.');
  return asset;
}
