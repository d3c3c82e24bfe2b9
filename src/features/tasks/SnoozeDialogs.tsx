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
  /** Called when the user cancels or has made the last choice, before the backend has answered. */
  onClose: () => void;
  onSnoozed?: () => void;
}

/** Lets the user snooze a task: asks until when, then for the date or for a confirmation if necessary. */
export function SnoozeDialogs({ task: shown, place, onClose, onSnoozed }: SnoozeDialogsProps) {
  // Keep the task as it was when the dialog opened: the user means that occurrence, even if a reload in the
  // meantime brings the next one.
  const [task] = useState(shown);
  const [step, setStep] = useState<'until' | 'date' | 'forever'>('until');
  const { save } = useTaskSave('was not snoozed.', task);
  const snooze = (end: SnoozeEnd) =>
    save(async () => {
      const isSnoozed = await snoozeTask(task, place, end);
      // Call this also if there was nothing to snooze because another member had already completed the task.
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
