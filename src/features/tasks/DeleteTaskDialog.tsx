/*
 * Turns a confirmed prompt into a queued deletion: the dialog closes at once, and a later failure
 * is reported through `save`, not in the dialog.
 */
import type { KnownTask } from '@/backend';
import type { Place } from '@/state/places';
import { ClosablePromptModal } from '@/ui';
import { deleteTask, useTaskSave } from './changes';

interface DeleteTaskDialogProps {
  task: KnownTask;
  place: Place;
  onClose: () => void;
  onDeleted?: () => void;
}

/** Asks for confirmation, then deletes the task. Screens that show the task then close (`useShownTask`). */
export function DeleteTaskDialog({ task, place, onClose, onDeleted }: DeleteTaskDialogProps) {
  const { save } = useTaskSave('was not deleted.', task);
  return (
    <ClosablePromptModal
      title="Are you sure you want to delete this task?"
      submitText="DELETE"
      onClose={onClose}
      onSubmit={() => {
        onClose();
        save(async () => {
          // `onDeleted` runs only after `deleteTask` has resolved. If that call throws, the
          // callback is skipped.
          await deleteTask(task, place);
          onDeleted?.();
        });
      }}
    />
  );
}
