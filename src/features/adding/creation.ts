/** Creates the item that the add flow has described, and saves what the user changes on it afterwards. */
import { type AnswerTo, runMutation, runQuery, upload } from '@/backend';
import { captureException } from '@/device/crash';
import { resizeImageForUpload } from '@/device/pictures';
import type { AnyId, Id, Uuid } from '@/lib/ids';
import { logger } from '@/lib/log';
import type { AddFlow, NewItemAnswers } from '@/routes';
import { withoutSamples } from '@/state/places';
import { dispatch, getState } from '@/store';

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

/** The group that the flow was started for, else the one for everything else. */
export async function findGroup({ addToGroup, parentId }: AddFlow): Promise<TargetGroup | undefined> {
  const propertyId = getState().store.selectedProperty?.id as Id;
  const { property } = await runQuery('query/asset-groups', { propertyId });
  const groups = withoutSamples(property?.assetGroups);
  const asked: (AnyId | undefined)[] = [addToGroup, parentId];
  return (
    groups.find(group => asked.includes(group.id)) ??
    groups.find(group => group.name === 'Everything Else') ??
    groups[0]
  );
}

const variablesOf = ({ group, name, answers }: ItemDraft) => ({
  assetGroupId: group?.id as Uuid,
  nickname: name,
  modelNumber: answers.modelName,
  manufacturerName: answers.brandName,
  ...(answers.tagName && { tagName: answers.tagName }),
  ...(answers.barCodeData && { barCode: answers.barCodeData }),
});

/** Fails when nothing was created, or when a chosen label photo could not be uploaded. */
export async function createItem(draft: ItemDraft): Promise<NewItem> {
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
  dispatch(['set-latest-created-asset', item.uuid]);
  dispatch(['asset-groups-updated', answer, 'asset_create']);
  dispatch(['fetch-notifications', {}]);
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
