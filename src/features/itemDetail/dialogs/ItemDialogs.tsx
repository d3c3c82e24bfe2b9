import { firstOverdueTask } from '@/features/tasks/rules';
import { dispatch } from '@/store';
import { ClosablePromptModal } from '@/ui';
import type { DialogName, SectionProps } from '../types';
import { RecallDialog } from './RecallDialog';
import { SnoozeDialogs } from './SnoozeDialogs';

/** The one dialog of the item's screen that is open now. */
export function ItemDialogs({ dialog, ...section }: SectionProps & { dialog: DialogName | undefined }) {
  const { item, actions } = section;
  const close = () => dialog && actions.closeDialog(dialog);
  switch (dialog) {
    case 'recall':
      return <RecallDialog item={item} onClose={close} />;
    case 'delete':
      return (
        <ClosablePromptModal
          title="Are you sure you want to delete this item?"
          submitText="DELETE"
          onClose={close}
          onSubmit={() => {
            close();
            dispatch(['delete-asset', item]);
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
    case 'snooze':
    case 'snooze-date':
    case 'snooze-forever': {
      const task = firstOverdueTask(item.tasks);
      return task ? <SnoozeDialogs {...section} dialog={dialog} task={task} onClose={close} /> : null;
    }
    // The edit sheet asks for the photo it wants.
    case 'photo-source':
    case undefined:
      return null;
  }
}
