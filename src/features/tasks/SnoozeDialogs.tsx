import { useState } from 'react';
import type { KnownTask } from '@/backend';
import { isoDayAfter } from '@/lib/dates';
import { formatDurationValue } from '@/lib/durations';
import type { Place } from '@/state/places';
import { DatePickerModal } from '@/ui';
import { useTaskSave } from './changes';
import { type SnoozeEnd, snoozeTask } from './completion';
import { NeverRemindModal, SnoozeModal } from './SnoozeModals';
import { useToday } from './useToday';

interface SnoozeDialogsProps {
  task: KnownTask;
  place: Place;
  /** Called when the user cancels or has finished choosing. Does not wait for the backend's answer. */
  onClose: () => void;
  onSnoozed?: () => void;
}

/** Lets the user snooze a task. The choices "Pick a date" and "Forever" open a second dialog. */
export function SnoozeDialogs({ task: shown, place, onClose, onSnoozed }: SnoozeDialogsProps) {
  // Keep the task as it was when the dialog opened. A reload may bring the next occurrence in the meantime,
  // but the user means this one.
  const [task] = useState(shown);
  const [step, setStep] = useState<'until' | 'date' | 'forever'>('until');
  const { save } = useTaskSave('was not snoozed.', task);
  const minDate = isoDayAfter({ unit: 'days', value: 0 }, useToday());
  const snooze = (end: SnoozeEnd) =>
    save(async () => {
      const isSnoozed = await snoozeTask(task, place, end);
      // If another member has already completed the task, nothing was snoozed. Call `onSnoozed` all the same,
      // so that the screen reloads its data.
      onSnoozed?.();
      return isSnoozed;
    });
  switch (step) {
    case 'until':
      return (
        <SnoozeModal
          onClose={onClose}
          onSnooze={snooze}
          onPickDate={() => setStep('date')}
          onForever={() => setStep('forever')}
        />
      );
    case 'date':
      return <DatePickerModal minDate={minDate} onClose={onClose} onPickDate={day => snooze({ day })} />;
    case 'forever':
      return (
        <NeverRemindModal
          taskTitle={task.title ?? ''}
          repeat={task.repeat ? `every ${formatDurationValue(task.repeat)}` : undefined}
          onClose={onClose}
          onNeverRemind={() => snooze('forever')}
        />
      );
  }
}
