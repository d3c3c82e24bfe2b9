import { leaveAndDeleteItem } from '@/features/items/leaveAndDeleteItem';
import { placeOfItem } from '@/features/items/names';
import { firstOverdueTask } from '@/features/tasks/rules';
import { SnoozeDialogs } from '@/features/tasks/SnoozeDialogs';
import { ClosablePromptModal } from '@/ui';
import type { DialogName, SectionProps } from '../types';
import { RecallStatusDialog } from './RecallStatusDialog';

/** The one dialog of the item's screen that is open now. */
export function ItemDialogs({ item, actions, dialog }: SectionProps & { dialog: DialogName | undefined }) {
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
      const task = firstOverdueTask(item.tasks);
      return task ? (
        <SnoozeDialogs task={task} place={placeOfItem(item)} onClose={close} onSnoozed={actions.reload} />
      ) : null;
    }
    // The edit sheet asks for the photo it wants.
    case 'photo-source':
    case undefined:
      return null;
  }
}
