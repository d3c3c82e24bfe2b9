import type { Uuid } from '@/lib/ids';
import type { Place } from '@/state/places';
import { ClosablePromptModal } from '@/ui';
import { deleteTask, useTaskSave } from './changes';

interface DeleteTaskDialogProps {
  task: Uuid;
  place: Place;
  onClose: () => void;
}

/** Once the task is gone, the screens that show it close by themselves (`useShownTask`). */
export function DeleteTaskDialog({ task, place, onClose }: DeleteTaskDialogProps) {
  const { save } = useTaskSave('The task was not deleted.', task);
  return (
    <ClosablePromptModal
      title="Are you sure you want to delete this task?"
      submitText="DELETE"
      onClose={onClose}
      onSubmit={() => {
        onClose();
        save(() => deleteTask(task, place));
      }}
    />
  );
}
