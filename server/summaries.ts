import { alertStatus } from './items';
import { hasUnreadReply } from './questions';
import type { Account, Item } from './store';
import { dueState } from './taskDates';
import { tasksIn } from './tasks';
import { warrantyState } from './warranties';

/** The items that want attention, by reason. Each reason is worked out only when it is asked for. */
export function statusSummary(items: Item[], account: Account) {
  const those = (holds: (item: Item) => boolean) => () => {
    const assets = items.filter(holds);
    return { assets, count: assets.length };
  };
  const hasTask = (state: ReturnType<typeof dueState>) =>
    those(item => tasksIn(item).some(task => dueState(task) === state));
  return {
    recall: { recalled: those(item => alertStatus(item) === 'recalled') },
    transcription: {
      pending: those(({ transcriptionStatus }) => transcriptionStatus === 'pending'),
      rejected: those(({ transcriptionStatus }) => transcriptionStatus === 'rejected'),
    },
    task: { soon_due: hasTask('soon_due'), due: hasTask('due'), past_due: hasTask('past_due') },
    warranty: { neutral: those(item => warrantyState(item).state === 'neutral') },
    question: { unread_reply: those(item => hasUnreadReply(account, item)) },
  };
}
