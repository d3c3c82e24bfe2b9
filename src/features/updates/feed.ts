/** Which updates the feed shows, and which screen each of them opens. */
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

/** Undefined for types of updates that this version of the app does not know yet. */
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
  /** Set if the filter shows only one type of update. */
  isNarrow?: true;
}

/** The filters in the order of the menu. */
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

/** The screen that an update opens. Undefined if there is none, for example because the item was deleted. */
export function destinationOf(state: State, update: Notification): Destination | undefined {
  const { asset, task, questionId } = update;
  switch (kindOf(update)?.opens) {
    case 'item':
      return asset ? ['asset', { id: asset.uuid, shouldFetch: true }] : undefined;
    case 'task': {
      const place = placeOfReminder(state, update);
      if (!task || !place) return;
      // An update contains the task's item and group without their ids. The task's screen needs these ids, so
      // leave out the item and group.
      const { asset: _item, group: _group, ...data } = task;
      return ['task-detail', { data, place }];
    }
    case 'question':
      return questionId ? ['asset-help-center-question', { questionId: asId(questionId) }] : undefined;
  }
}

/**
 * A reminder is an update about a due task. Returns the item, group or home of that task. For a task of an
 * item, the reminder also names the item's group and home, so check for an item first.
 *
 * The name of an item or home comes from the loaded data if possible, because the reminder may contain an old
 * name or none. The name of a group always comes from the reminder.
 */
function placeOfReminder(state: State, { asset, group, property, task }: Notification): Place | undefined {
  if (asset) return placeOfItem(surroundingsOf(state, asset.uuid)?.item ?? asset);
  if (group) return placeOfGroup({ id: group.id, name: task?.group?.name });
  return property ? placeOfHome(surroundingsOf(state, property.uuid)?.home ?? property) : undefined;
}
