import { findModel, modelOf, tagNamed } from '../catalogue';
import { now } from '../clock';
import { addPeriod, calendarDate } from '../dates';
import { nextSortOrder, type Place } from '../household';
import { identifyAs } from '../identification';
import { blankItem } from '../items';
import {
  type CalendarDate,
  type Content,
  db,
  type Group,
  type Item,
  type Period,
  type Task,
  type Warranty,
} from '../store';
import { blankTask } from '../tasks';
import { type Label, labels } from './labels';

// Helpers that describe a household in few words. All dates are relative to today, so that a new household
// never looks old.

export const daysAgo = (value: number) => addPeriod(now(), { unit: 'days', value: -value });
export const inDays = (value: number) => daysAgo(-value).toISOString();
const dateAgo = (value: number): CalendarDate => calendarDate(daysAgo(value));
export const every = (value: number, unit: Period['unit']): Period => ({ value, unit });

interface Planted
  extends Partial<Omit<Item, 'purchase' | 'installation' | 'manufacturerWarranty' | 'extendedWarranty'>> {
  /** The maker and model number of a model in the catalogue, such as "Tarnwick TW700". */
  product?: string;
  /** The name of the item's kind, if the item has no maker and model. */
  kind?: string;
  yearsOld?: number;
  bought?: {
    daysAgo: number;
    store?: string;
    location?: string;
    price?: string;
    salesTax?: string;
    notes?: string;
  };
  installed?: { daysAgo: number; by?: string };
  warranty?: Warranty | Period | 'lifetime';
  extended?: Warranty;
  label?: Label;
  photos?: string[];
  receipt?: string;
}

const warrantyFrom = (warranty: Planted['warranty']): Warranty | null => {
  if (!warranty) return null;
  if (warranty === 'lifetime') return { isForLife: true, duration: null, durationBasis: 'fromPurchase' };
  return 'unit' in warranty
    ? { duration: warranty, durationBasis: 'fromPurchase', isForLife: false }
    : warranty;
};

export function plantItem(group: Group, planted: Planted): Item {
  const {
    product,
    kind,
    yearsOld,
    bought,
    installed,
    warranty,
    extended,
    label,
    photos,
    receipt,
    ...fields
  } = planted;
  const [maker = '', ...number] = product?.split(' ') ?? [];
  const model = product ? findModel(maker, number.join(' ')) : undefined;
  if (product && !model) throw new Error(`The catalogue has no ${product}`);
  const manufactureDay =
    yearsOld === undefined
      ? undefined
      : calendarDate(addPeriod(now(), every(-Math.round(yearsOld * 12), 'months')));
  const tag = tagNamed(kind);
  const planting = db.items.add({
    ...blankItem,
    group: group.uuid,
    sortOrder: nextSortOrder(db.items.where('group', group.uuid)),
    tagName: tag?.name ?? null,
    tag: tag?.uuid ?? null,
    serialNumber: label ? labels[label].serial : null,
    manufactureDate: manufactureDay ? { month: manufactureDay.month, year: manufactureDay.year } : null,
    purchase: bought
      ? {
          date: dateAgo(bought.daysAgo),
          store: bought.store ? { name: bought.store, location: bought.location } : null,
          price: bought.price,
          salesTax: bought.salesTax,
          notes: bought.notes,
        }
      : null,
    installation: installed ? { date: dateAgo(installed.daysAgo), installer: installed.by } : null,
    manufacturerWarranty: warrantyFrom(warranty),
    extendedWarranty: extended ?? null,
    createdAt: daysAgo(bought ? Math.min(bought.daysAgo, 300) : 120).toISOString(),
    ...fields,
  });
  const item = model ? identifyAs(planting, modelOf(model.uuid) ?? model) : planting;
  for (const photo of photos ?? []) plantFile(item, 'image', photo);
  if (label) plantFile(item, 'nameplate', label, 'Product label');
  if (receipt) plantFile(item, 'receipt', receipt, 'Receipt');
  return item;
}

const mediaTypes: Record<string, string> = {
  jpg: 'image/jpeg',
  pdf: 'application/pdf',
  mp4: 'video/mp4',
};

/**
 * Adds a file, a link or a note. `name` is a picture in `server/pictures` (without `.jpg`), a video or PDF
 * with its extension, the path of a web page, or the text of a note.
 */
export function plantFile(
  parent: Place,
  category: string,
  name: string,
  title: string | null = null,
  more: Partial<Content> = {},
): Content {
  const ending = /\.(\w+)$/.exec(name)?.[1] ?? 'jpg';
  const isPage = name.startsWith('/');
  const link = isPage
    ? name
    : ending === 'pdf'
      ? `/papers/${name}`
      : `/pictures/${name}${name.includes('.') ? '' : '.jpg'}`;
  return db.contents.add({
    parent: parent.uuid,
    title,
    description: null,
    link: category === 'note' ? `data:,${encodeURIComponent(name)}` : link,
    thumbnail: null,
    category,
    mediaType:
      category === 'note' ? 'text/plain' : isPage ? 'text/html' : (mediaTypes[ending] ?? 'image/jpeg'),
    curated: false,
    shareStatus: null,
    ...more,
  });
}

export const plantTask = (parent: Place, title: string, more: Partial<Task> = {}): Task =>
  db.tasks.add({ ...blankTask, parent: parent.uuid, title, ...more });

/** Changes fields, such as the due date, of a task that the item got from the catalogue. */
export function changeTask(item: Item, title: string, more: Partial<Task>) {
  const task = db.tasks.where('parent', item.uuid).find(({ title: other }) => other === title);
  if (!task) throw new Error(`${item.tagName} has no task "${title}"`);
  return db.tasks.change(task, more);
}

export const completedDaysAgo = (...days: number[]): Task['completions'] =>
  days.map(value => ({ at: daysAgo(value).toISOString(), due: daysAgo(value).toISOString() }));
