/*
 * Maps the name of the open dialog to its component, so at most one shows at a time. Which one is
 * open is decided outside, and closing goes through `actions.closeDialog`.
 */
import { leaveAndDeleteItem } from '@/features/items/leaveAndDeleteItem';
import { placeOfItem } from '@/features/items/names';
import { firstOverdueTask } from '@/features/tasks/rules';
import { SnoozeDialogs } from '@/features/tasks/SnoozeDialogs';
import { ClosablePromptModal } from '@/ui';
import type { DialogName, SectionProps } from '../types';
import { RecallStatusDialog } from './RecallStatusDialog';

/** Renders the dialog that is open on the item's screen, if any. */
export function ItemDialogs({ item, actions, dialog }: SectionProps & { dialog: DialogName | undefined }) {
  // Passes on the name of the dialog being closed, and does nothing if none is open.
  const close = () => dialog && actions.closeDialog(dialog);
  switch (dialog) {
    case 'recall':
      return <RecallStatusDialog item={item} onClose={close} />;
    case 'delete':
      return (
        <ClosablePromptModal
          title="Are you sure you want to delete this item?"
          submitText="DELETE"
          onClose={close}
          onSubmit={() => {
            // Closes the dialog before the deletion starts, so it is not left open over what
            // follows.
            close();
            leaveAndDeleteItem(item);
          }}
        />
      );
    case 'dismiss-clarification':
      return (
        <ClosablePromptModal
          title="Are you sure?"
          submitText="YES"
          onClose={close}
          onSubmit={() => {
            close();
            actions.cancelIdentification();
          }}
        />
      );
    case 'snooze': {
      // Without an overdue task there is nothing to snooze, so nothing is rendered even though the
      // dialog counts as open.
      const task = firstOverdueTask(item.tasks);
      return task ? (
        <SnoozeDialogs task={task} place={placeOfItem(item)} onClose={close} onSnoozed={actions.reload} />
      ) : null;
    }
    // The edit sheet renders this dialog itself.
    case 'photo-source':
    case undefined:
      return null;
  }
}
