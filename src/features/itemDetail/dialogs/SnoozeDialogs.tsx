/*
 * Shows the dialog that `dialog` names and sends the user's choice as a request to snooze the
 * task. The first dialog can lead to the other two: it asks for them through `actions`, and the
 * switch shows them once `dialog` has changed. Whichever dialog sends the request, `outcome`
 * handles its success and failure.
 */
import type { Task } from '@/backend';
import { NeverRemindModal, SnoozeModal } from '@/features/tasks/SnoozeModals';
import { formatDurationValue } from '@/lib/durations';
import { request } from '@/state/requests';
import { tellFailure } from '@/state/tellFailure';
import { dispatch, useSub } from '@/store';
import { DatePickerModal } from '@/ui';
import type { SectionProps } from '../types';

interface SnoozeDialogsProps extends SectionProps {
  dialog: 'snooze' | 'snooze-date' | 'snooze-forever';
  /** The item's overdue one. */
  task: Task;
  onClose: () => void;
}

/** Puts off the item's overdue task. */
export function SnoozeDialogs({ item, actions, dialog, task, onClose }: SnoozeDialogsProps) {
  const home = useSub('selected-property');
  const ids = { taskId: task.uuid, assetId: item.uuid };
  const outcome = {
    key: 'task-snooze',
    // The answer can hold null instead of a task. Then, or while no home is selected, the store
    // update is skipped, but the item is still reloaded.
    success: ({ task_snooze: snoozed }: { task_snooze: Pick<Task, 'due'> | null }) => {
      if (home?.uuid && snoozed)
        dispatch([
          'handle-task-update',
          { ...ids, taskData: snoozed, propertyId: home.uuid, groupId: item.parent?.id },
        ]);
      actions.reload();
    },
    error: tellFailure('The task was not snoozed.'),
  };
  switch (dialog) {
    case 'snooze':
      return (
        <SnoozeModal
          onClose={onClose}
          onSnooze={until =>
            dispatch(request('mutation/task-snooze', { ...outcome, variables: { ...ids, until } }))
          }
          onPickDate={() => actions.ask('snooze-date')}
          onForever={() => actions.ask('snooze-forever')}
        />
      );
    // This case has a mutation of its own, which takes `untilDate` where the other two cases send
    // `until`.
    case 'snooze-date':
      return (
        <DatePickerModal
          onClose={onClose}
          // Noon: the same day wherever the phone is.
          onPickDate={day =>
            dispatch(
              request('mutation/task-snooze-date', {
                ...outcome,
                variables: { ...ids, untilDate: `${day}T12:00:00Z` },
              }),
            )
          }
        />
      );
    // The same mutation as for an ordinary snooze, with the word `forever` as `until`. A task that
    // does not repeat passes no `repeat` text.
    case 'snooze-forever':
      return (
        <NeverRemindModal
          taskTitle={task.title ?? ''}
          repeat={task.repeat ? `every ${formatDurationValue(task.repeat)}` : undefined}
          onClose={onClose}
          onNeverRemind={() =>
            dispatch(request('mutation/task-snooze', { ...outcome, variables: { ...ids, until: 'forever' } }))
          }
        />
      );
  }
}
