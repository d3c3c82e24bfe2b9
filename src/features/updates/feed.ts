/** What the feed shows, and where an update leads. */
import type { Notification } from '@/backend';
import { placeOfItem } from '@/features/items/names';
import { placeOfHome } from '@/features/properties/names';
import { asId } from '@/lib/ids';
import type { Destination } from '@/routes';
import { type Place, placeOfGroup, surroundingsOf } from '@/state/places';
import type { State } from '@/store';
import { colors } from '@/ui/theme';

interface UpdateKind {
  label: string;
  color: string;
  opens?: 'item' | 'task' | 'question';
}

const reminder: UpdateKind = { label: 'REMINDER', color: colors.attention, opens: 'task' };
const kinds: Partial<Record<string, UpdateKind>> = {
  presentable_asset: { label: 'NEWLY ADDED', color: colors.link, opens: 'item' },
  rendo_question_answered: { label: 'NEW REPLY TO YOUR QUESTION', color: colors.link, opens: 'question' },
  rejected_asset: { label: 'HELP NEEDED', color: colors.attention, opens: 'item' },
  recalled_asset: { label: 'RECALLED', color: colors.alarm, opens: 'item' },
  task_soon_due: reminder,
  task_due: reminder,
  task_past_due: reminder,
};

/** Undefined for a type that is newer than this app. */
export const kindOf = ({ type }: Notification) => kinds[type];

type Arrangement = (updates: readonly Notification[]) => Notification[];
const only =
  (type: Notification['type']): Arrangement =>
  updates =>
    updates.filter(update => update.type === type);

export type UpdatesFilter = 'recent' | 'unread' | 'product-updates' | 'product-recalls';
interface Filter {
  text: string;
  apply: Arrangement;
  /** It leaves out all other kinds. */
  isNarrow?: true;
}

/** In the order of their menu. */
export const filters: Record<UpdatesFilter, Filter> = {
  recent: {
    text: 'Recent First',
    apply: updates => [...updates].sort((one, other) => Date.parse(other.date) - Date.parse(one.date)),
  },
  unread: {
    text: 'Unread First',
    apply: updates => [...updates].sort((one, other) => Number(one.isRead) - Number(other.isRead)),
  },
  'product-updates': { text: 'Product Updates Only', apply: only('presentable_asset'), isNarrow: true },
  'product-recalls': { text: 'Product Recalls Only', apply: only('recalled_asset'), isNarrow: true },
};

/** Nothing where what it tells of is gone. */
export function destinationOf(state: State, update: Notification): Destination | undefined {
  const { asset, task, questionId } = update;
  switch (kindOf(update)?.opens) {
    case 'item':
      return asset ? ['asset', { id: asset.uuid, shouldFetch: true }] : undefined;
    case 'task': {
      const place = placeOfReminder(state, update);
      if (!task || !place) return;
      // What the task tells of its item and group here is too little to know them by.
      const { asset: _item, group: _group, ...data } = task;
      return ['task-detail', { data, place }];
    }
    case 'question':
      return questionId ? ['asset-help-center-question', { questionId: asId(questionId) }] : undefined;
  }
}

/** The reminder of an item's task names the item's group and home too. The outline of all homes has their names. */
function placeOfReminder(state: State, { asset, group, property, task }: Notification): Place | undefined {
  if (asset) return placeOfItem(surroundingsOf(state, asset.uuid)?.item ?? asset);
  if (group) return placeOfGroup({ id: group.id, name: task?.group?.name });
  return property ? placeOfHome(surroundingsOf(state, property.uuid)?.home ?? property) : undefined;
}
