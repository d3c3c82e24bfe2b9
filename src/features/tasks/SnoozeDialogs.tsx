import { useState } from 'react';
import type { KnownTask } from '@/backend';
import { formatDurationValue } from '@/lib/durations';
import type { Place } from '@/state/places';
import { DatePickerModal } from '@/ui';
import { useTaskSave } from './changes';
import { type SnoozeEnd, snoozeTask } from './completion';
import { NeverRemindModal, SnoozeModal } from './SnoozeModals';

interface SnoozeDialogsProps {
  task: KnownTask;
  place: Place;
  /** With the last choice, before the backend has answered. */
  onClose: () => void;
  onSnoozed?: () => void;
}

/** Puts a task off: asks until when, then for the day or whether it really is for ever. */
export function SnoozeDialogs({ task: shown, place, onClose, onSnoozed }: SnoozeDialogsProps) {
  // The choice is about the turn that it was opened for, though the task may be loaded anew meanwhile.
  const [task] = useState(shown);
  const [step, setStep] = useState<'until' | 'date' | 'forever'>('until');
  const { save } = useTaskSave('was not snoozed.', task);
  const snooze = (end: SnoozeEnd) =>
    save(async () => {
      const isSnoozed = await snoozeTask(task, place, end);
      // Also when somebody else was faster.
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
      return <DatePickerModal onClose={onClose} onPickDate={day => snooze({ day })} />;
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
