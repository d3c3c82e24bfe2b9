import { findModel, type Model, modelOf, models, tagNamed, tagOf, tagsSuggestedFor } from './catalogue';
import { now } from './clock';
import { notify } from './notifications';
import { db, type Item } from './store';
import { addCuratedTasks, removeCuratedTasks } from './tasks';

/**
 * How this backend pretends to read the label on a photo. In production, people read the labels.
 * The app asks for the result after six seconds. By then
 * - a `found` label has been read
 * - a `slow` label is still being read
 * - a `rejected` label has turned out to be unreadable
 * Unless a test chooses the results, the three take turns.
 */
export type LabelCourse = 'found' | 'slow' | 'rejected';
const courseCycle: LabelCourse[] = ['found', 'slow', 'rejected'];
let labelsRead = 0;
const nextCourses: LabelCourse[] = [];

/** Lets tests decide whether the labels in the next photos are read quickly, read slowly or rejected. */
export const chooseNextLabels = (courses: LabelCourse[]) => nextCourses.push(...courses);

const seconds = (count: number) => new Date(now().getTime() + count * 1000).toISOString();

/** The fields of an item that describe the progress of its identification. */
type State = Pick<Item, 'transcriptionStatus' | 'rejectionCode' | 'identification'>;

const pending = (identification: NonNullable<Item['identification']>): State => ({
  transcriptionStatus: 'pending',
  rejectionCode: null,
  identification,
});

const complete: State = { transcriptionStatus: 'complete', rejectionCode: null, identification: null };

type Clues = Pick<Item, 'group' | 'manufacturerName' | 'modelNumber' | 'tagName' | 'nickname'>;

/** Starts to identify an item by what the user has typed and, if `label` is given, by its label photo. */
export function identify(item: Item, label?: { barCode?: string | null }) {
  const known = findModel(item.manufacturerName, item.modelNumber) ?? modelByBarCode(label?.barCode);
  if (item.model && item.model !== known?.uuid) dropRecalls(item);
  if (known) return identifyAs(item, known);
  if (label) return db.items.change(item, { model: null, ...readLabel(item) });
  if (item.modelNumber) return db.items.change(item, { model: null, ...researchModel(item) });
  const tag = tagNamed(item.tagName) ?? tagNamed(item.nickname);
  return changeKind(item, { ...complete, model: null, tag: tag?.uuid ?? null });
}

/** Ends an item's identification without a result. The item keeps what the user has typed. */
export const stopIdentifying = (item: Item) =>
  changeKind(item, { ...complete, tag: tagNamed(item.tagName)?.uuid ?? item.tag });

/** Changes an item. If this changes its kind, the tasks that came with the old kind are removed. */
function changeKind(item: Item, fields: Partial<Item> & Pick<Item, 'tag'>): Item {
  if (fields.tag !== item.tag) removeCuratedTasks(item);
  return db.items.change(item, fields);
}

/** Deletes the item's recalls, which concern its old model. Call this when the model changes. */
function dropRecalls(item: Item) {
  for (const notice of db.recalls.where('item', item.uuid)) db.recalls.remove(notice);
}

const modelByBarCode = (barCode?: string | null) =>
  barCode ? models.find(model => model.barCode === barCode || model.number === barCode) : undefined;

function readLabel(clues: Clues): State {
  const course = nextCourses.shift() ?? courseCycle[labelsRead++ % courseCycle.length];
  if (course === 'rejected') return pending({ endsAt: seconds(4), model: null, rejectionCode: 'N4' });
  return pending({
    endsAt: seconds(course === 'found' ? 4 : 60),
    model: likelyModel(clues).uuid,
    rejectionCode: null,
  });
}

/**
 * Invents the model that a label photo shows. If the user has typed the kind of product, the model is of that
 * kind. Otherwise the kind suits the item's group, for example a stove in a kitchen. Kinds that are still
 * missing in the group are preferred.
 */
function likelyModel({ group, tagName }: Clues): Model {
  const kindOf = ({ tag, identification }: Item) => tag ?? modelOf(identification?.model ?? null)?.tag.uuid;
  const present = new Set(db.items.where('group', group).map(kindOf));
  const named = tagNamed(tagName);
  const candidates = named ? [named] : tagsSuggestedFor(db.groups.get(group)?.name ?? '');
  const tag = candidates.find(candidate => !present.has(candidate.uuid)) ?? candidates[0];
  return models.find(model => model.tag === tag) ?? (models[labelsRead % models.length] as Model);
}

/**
 * Pretends to research an unknown model number for 45 seconds. If the kind of product is unknown, too, the
 * item is then rejected with the code N1. The app rightly has no message for N1: its messages are about label
 * photos, but here there is no photo.
 */
const researchModel = (clues: Clues) =>
  pending({ endsAt: seconds(45), model: null, rejectionCode: tagNamed(clues.tagName) ? null : 'N1' });

export function identifyAs(item: Item, model: Model): Item {
  // The old kind is read from `tag`, not from `model`: while the label is being read, `model` is null.
  const oldKind = tagOf(item.tag);
  const isNamedAfterOldKind =
    oldKind !== model.tag && item.tagName?.trim().toLowerCase() === oldKind?.name.toLowerCase();
  const changed = changeKind(item, {
    ...complete,
    model: model.uuid,
    tag: model.tag.uuid,
    tagName: (!isNamedAfterOldKind && item.tagName) || model.tag.name,
    manufacturerName: model.manufacturer.name,
    modelNumber: model.number,
  });
  addCuratedTasks(changed);
  if (model.recall && !db.recalls.where('item', item.uuid).length) recall(changed, model.recall);
  return changed;
}

export function reject(item: Item, rejectionCode: string): Item {
  const changed = db.items.change(item, {
    transcriptionStatus: 'rejected',
    rejectionCode,
    identification: null,
  });
  notify('rejected_asset', changed);
  return changed;
}

export function recall(item: Item, notice: { title: string; description: string }) {
  db.recalls.add({
    ...notice,
    item: item.uuid,
    url: `/recalls/${item.model ?? item.uuid}`,
    extId: `R-${item.uuid.slice(0, 6)}`,
    match: 100,
    status: 'notified',
    statusTimestamp: now().toISOString(),
  });
  notify('recalled_asset', item);
}

/** Ends all identifications that are due. This runs before each GraphQL request, so no timer is needed. */
export function finishIdentifications() {
  const time = now().toISOString();
  for (const item of db.items.where('transcriptionStatus', 'pending')) {
    if (item.identification && item.identification.endsAt <= time) finishIdentification(item);
  }
}

function finishIdentification(item: Item) {
  const { model: modelUuid = null, rejectionCode = null } = item.identification ?? {};
  const model = modelOf(modelUuid);
  if (rejectionCode) return reject(item, rejectionCode);
  const identified = model ? identifyAs(item, model) : stopIdentifying(item);
  notify('presentable_asset', identified);
  return identified;
}
