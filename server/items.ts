import { contentsOfModel, contentsOfTag, modelOf, tagOf } from './catalogue';
import { now } from './clock';
import { addContent, contentsIn } from './contents';
import { itemsOf, nextSortOrder, placeAt, removeItem } from './household';
import { identify, stopIdentifying } from './identification';
import { Refusal } from './refusal';
import { findAuthorized } from './rights';
import {
  type Account,
  type Content,
  db,
  type Installation,
  type Item,
  type Purchase,
  type Recall,
  type Warranty,
} from './store';
import type { Row } from './store/table';
import { checkDates } from './warranties';

type Maybe<T> = { [Key in keyof T]?: T[Key] | null };

/**
 * The fields of an item that the backend stores exactly as the app sends them. `Omit` removes all other
 * fields, such as `purchase`, which is merged with the stored purchase.
 */
type OwnFields = Omit<
  Item,
  | keyof Row
  | 'group'
  | 'sortOrder'
  | 'model'
  | 'tag'
  | 'sample'
  | 'primaryImage'
  | 'transcriptionStatus'
  | 'rejectionCode'
  | 'identification'
  | 'manufactureDate'
  | 'purchase'
  | 'installation'
  | 'manufacturerWarranty'
  | 'extendedWarranty'
>;

interface LabelFields {
  nameplateLink: string;
  barCode: { type?: string | null; data?: string | null };
}

export type NewItem = Maybe<OwnFields & LabelFields & { imageLink: string }> & { assetGroupId: string };

export type ItemChange = Maybe<
  OwnFields &
    LabelFields & {
      assetGroupId: string;
      requestTranscription: boolean;
      manufactureDate: { month?: number | null; year?: number | null };
      sortOrder: number;
    }
> & {
  id: string;
  purchase?: Purchase | null;
  installation?: Installation | null;
  manufacturerWarranty?: Warranty | null;
  extendedWarranty?: Warranty | null;
};

export const blankItem = {
  nickname: null,
  manufacturerName: null,
  modelNumber: null,
  serialNumber: null,
  tagName: null,
  model: null,
  tag: null,
  sample: false,
  primaryImage: null,
  transcriptionStatus: 'complete',
  transcriptionComment: null,
  rejectionCode: null,
  identification: null,
  manufactureDate: null,
  purchase: null,
  installation: null,
  manufacturerWarranty: null,
  extendedWarranty: null,
} satisfies Partial<Item>;

/** Leaves out null values: for an item's own fields, null means that the value stays unchanged. */
function withoutNulls<T extends object>(fields: T): Partial<{ [Key in keyof T]: NonNullable<T[Key]> }> {
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value != null)) as never;
}

const ownFields = (fields: Maybe<OwnFields>) =>
  withoutNulls({
    nickname: fields.nickname,
    manufacturerName: fields.manufacturerName,
    modelNumber: fields.modelNumber,
    serialNumber: fields.serialNumber,
    tagName: fields.tagName,
    transcriptionComment: fields.transcriptionComment,
  } satisfies Record<keyof OwnFields, unknown>);

export function createItem(account: Account, fields: NewItem): Item {
  const group = findAuthorized(account, db.groups, fields.assetGroupId, 'change');
  const { manufacturerName, modelNumber, nickname, nameplateLink, tagName } = fields;
  if (![manufacturerName, modelNumber, nickname, nameplateLink, tagName].some(text => text?.trim())) {
    throw new Refusal(
      400,
      'Please tell us the brand, the model, the kind or a name, or photograph the label.',
    );
  }
  const item = db.items.add({
    ...blankItem,
    ...ownFields(fields),
    group: group.uuid,
    sortOrder: nextSortOrder(db.items.where('group', group.uuid)),
  });
  if (fields.imageLink) addPicture(item, fields.imageLink, 'image');
  if (nameplateLink) addPicture(item, nameplateLink, 'nameplate');
  return identify(item, nameplateLink ? { barCode: fields.barCode?.data } : undefined);
}

const addPicture = (item: Item, link: string, category: string) =>
  addContent(item, { link, category, title: category === 'nameplate' ? 'Product label' : null });

export function updateItem(account: Account, change: ItemChange): Item {
  const item = findAuthorized(account, db.items, change.id, 'change');
  const group = change.assetGroupId
    ? findAuthorized(account, db.groups, change.assetGroupId, 'change').uuid
    : item.group;
  const { month, year } = change.manufactureDate ?? {};
  const changed = db.items.change(item, {
    ...ownFields(change),
    group,
    sortOrder: group === item.group ? item.sortOrder : nextSortOrder(db.items.where('group', group)),
    manufactureDate: month && year ? { month, year } : item.manufactureDate,
    ...purchaseFields(account, item, change),
  });
  checkDates(changed);
  const parent = db.groups.get(group);
  if (parent && typeof change.sortOrder === 'number')
    placeAt(db.items, itemsOf(parent), changed, change.sortOrder);
  if (change.nameplateLink) addPicture(changed, change.nameplateLink, 'nameplate');
  return identifyAgain(item, changed, change);
}

const productFields = ['manufacturerName', 'modelNumber', 'tagName'] as const;

/**
 * Decides whether a changed item must be identified again. What the user has typed takes precedence over an
 * old label photo. README.md lists the rules under "Correcting an item".
 */
function identifyAgain(before: Item, item: Item, change: ItemChange): Item {
  const label = { barCode: change.barCode?.data };
  if (change.nameplateLink) return identify(item, label);

  const isProductChanged = productFields.some(field => (item[field] ?? '') !== (before[field] ?? ''));
  if (change.requestTranscription === false) {
    // The user has only corrected a typo, so nothing is looked up. If the label is still being read, that
    // must stop, because the result would overwrite the correction.
    return isProductChanged && item.transcriptionStatus === 'pending' ? stopIdentifying(item) : item;
  }
  if (isProductChanged) return identify(item);

  const isExplained = item.transcriptionStatus === 'rejected' && !!change.transcriptionComment;
  if (!change.requestTranscription && !isExplained) return item;
  const hasLabel = contentsIn(item, { category: 'nameplate' }).length > 0;
  return identify(item, hasLabel ? label : undefined);
}

/**
 * Merges the purchase, the installation and the warranties of a change into those of the item. For example,
 * `purchase: { price: null }` clears the price, but `purchase: null` changes nothing.
 */
function purchaseFields(account: Account, item: Item, change: ItemChange): Partial<Item> {
  const { purchase, installation, manufacturerWarranty, extendedWarranty } = change;
  if (installation?.installer) findAuthorized(account, db.providers, installation.installer, 'read');
  return {
    ...(purchase && { purchase: { ...item.purchase, ...purchase } }),
    ...(installation && { installation: { ...item.installation, ...installation } }),
    ...(manufacturerWarranty && {
      manufacturerWarranty: enteredWarranty(item.manufacturerWarranty, manufacturerWarranty),
    }),
    ...(extendedWarranty && {
      extendedWarranty: enteredWarranty(item.extendedWarranty, extendedWarranty),
    }),
  };
}

/**
 * Merges a change into a warranty. Only fields that a user can enter are stored, because the app also sends
 * back the values that this backend has calculated, such as the expiration date.
 */
function enteredWarranty(before: Warranty | null, change: Warranty): Warranty {
  const merged = { ...before, ...change };
  const { durationBasis, duration, startDate, isForLife, notes, provider, premium, deductible } = merged;
  return { durationBasis, duration, startDate, isForLife, notes, provider, premium, deductible };
}

export function deleteItem(account: Account, id: string): Item {
  const item = findAuthorized(account, db.items, id, 'change');
  removeItem(item);
  return item;
}

/**
 * If an item could not be identified, the app asks the user for more information. This runs if the user taps
 * DISMISS instead. The item keeps what the user typed earlier.
 */
export function cancelIdentification(account: Account, id: string): Item {
  return stopIdentifying(findAuthorized(account, db.items, id, 'change'));
}

export function setPrimaryImage(account: Account, itemId: string, contentId?: string | null): Item {
  const item = findAuthorized(account, db.items, itemId, 'change');
  return db.items.change(item, { primaryImage: contentId ? pictureFor(item, contentId).uuid : null });
}

function pictureFor(item: Item, contentId: string): Content {
  const picture = picturesFor(item).find(({ id, uuid }) => id === contentId || uuid === contentId);
  if (!picture) throw new Refusal(400, 'This picture does not belong to the item.');
  return picture;
}

/** The pictures that an item can have as its primary image: its own first, then those of the catalogue. */
function picturesFor(item: Item): Content[] {
  const [model, tag] = [modelOf(item.model), tagOf(item.tag)];
  return [
    ...db.contents.where('parent', item.uuid),
    ...(model ? contentsOfModel(model) : []),
    ...(tag ? contentsOfTag(tag) : []),
  ].filter(({ category }) => category === 'image' || category === 'nameplate');
}

/**
 * The picture that the user has chosen or, without a choice, the first of these that exists: the item's own
 * photo, the catalogue's picture of the product, the photo of the label.
 */
export function primaryImageOf(item: Item): Content | null {
  const pictures = picturesFor(item);
  const chosen = pictures.find(({ uuid }) => uuid === item.primaryImage);
  return chosen ?? pictures.find(({ category }) => category === 'image') ?? pictures[0] ?? null;
}

export const recallsOf = (item: Item) => db.recalls.where('item', item.uuid);

const isOpen = (recall: Recall) => recall.status === 'notified';

export function alertStatus(item: Item) {
  if (recallsOf(item).some(isOpen)) return 'recalled';
  if (item.transcriptionStatus === 'pending') return 'processing';
  return item.transcriptionStatus === 'rejected' ? 'errored' : null;
}

export function recallState(item: Item) {
  if (recallsOf(item).some(isOpen)) return 'recalled';
  const tag = modelOf(item.model)?.tag ?? tagOf(item.tag);
  if (tag?.kind.notMonitored) return 'not_monitored';
  return item.model ? 'recall_free' : 'missing_info';
}

export function answerRecall(account: Account, id: string, status: string): Recall {
  const recall = findAuthorized(account, db.recalls, id, 'change');
  return db.recalls.change(recall, { status, statusTimestamp: now().toISOString() });
}
