/*
 * Groups a given list of items by recall, transcription, task, warranty and question state. Other
 * modules decide the state of an item; the two inner helpers turn each test into a function that
 * returns the matching items with their count.
 */
import { alertStatus } from './items';
import { hasUnreadReply } from './questions';
import type { Account, Item } from './store';
import { dueState } from './taskDates';
import { tasksIn } from './tasks';
import { warrantyState } from './warranties';

/**
 * The items that need attention, by reason. Each list is a function, so that it is only calculated if a query
 * requests it.
 */
export function statusSummary(items: Item[], account: Account) {
  const matchingItems = (holds: (item: Item) => boolean) => () => {
    const assets = items.filter(holds);
    return { assets, count: assets.length };
  };
  // An item counts once per state, however many of its tasks match. With one overdue task and one
  // due today, it is listed under both `past_due` and `due`.
  const hasTask = (state: ReturnType<typeof dueState>) =>
    matchingItems(item => tasksIn(item).some(task => dueState(task) === state));
  return {
    recall: { recalled: matchingItems(item => alertStatus(item) === 'recalled') },
    transcription: {
      pending: matchingItems(({ transcriptionStatus }) => transcriptionStatus === 'pending'),
      rejected: matchingItems(({ transcriptionStatus }) => transcriptionStatus === 'rejected'),
    },
    task: { soon_due: hasTask('soon_due'), due: hasTask('due'), past_due: hasTask('past_due') },
    warranty: { neutral: matchingItems(item => warrantyState(item).state === 'neutral') },
    question: { unread_reply: matchingItems(item => hasUnreadReply(account, item)) },
  };
}
