/*
 * Renders a row of action buttons and at most one dialog, picked by the `dialog` state. Completing
 * runs from the COMPLETE button through `CompletePrompt` to `complete`, which saves and records
 * the result in `completion`. That state and `isCompletedForGood(task)` together decide whether
 * the row offers SNOOZE and COMPLETE or UNDO. Completing and undoing share one `save`, so
 * `isSaving` blocks the buttons for both.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { KnownTask } from '@/backend';
import { openUrl } from '@/device/outsideApps';
import { parseUtcDate } from '@/lib/dates';
import type { Place } from '@/state/places';
import { type ButtonProps, ClosablePromptModal, isSmallScreen, PrimaryButton, Text } from '@/ui';
import { useTaskSave } from '../changes';
import { completeTask, uncompleteTask } from '../completion';
import { isCompletedForGood } from '../rules';
import { SnoozeDialogs } from '../SnoozeDialogs';
import { useToday } from '../useToday';

interface TaskButtonsProps {
  task: KnownTask;
  place: Place;
  /**
   * Undefined or empty hides the FIND A PRO button.
   */
  findAProLink: string | undefined;
  /**
   * Runs after a confirmed completion, not after an undo.
   */
  onCompleted: () => void;
}

/**
 * The buttons that snooze a task, complete it, or find a professional for it. If the task does not repeat,
 * its completion can be undone until the user leaves the screen.
 */
export function TaskButtons({ task, place, findAProLink, onCompleted }: TaskButtonsProps) {
  const [dialog, setDialog] = useState<'snooze' | 'complete' | 'find-a-pro'>();
  /**
   * Set once the user completes the task on this screen: "sent" after the tap, "made" after the backend's
   * confirmation. If no answer comes, it stays "sent".
   */
  const [completion, setCompletion] = useState<'sent' | 'made'>();
  // The wording follows the task as rendered now: one that is completed for good gets the message
  // for a failed undo.
  const { isSaving, save } = useTaskSave(
    isCompletedForGood(task) ? 'is still marked as done.' : 'was not completed.',
    task,
  );
  // Both parts are needed. A repeating task is not completed for good, and a task that was already
  // finished when the screen opened has no `completion`.
  const canUndo = isCompletedForGood(task) && completion === 'made';
  // A finished task opened afresh has no `completion`, so COMPLETE is off. With "sent" or "made"
  // the button works again as soon as the save ends.
  const isOff = isSaving || (isCompletedForGood(task) && !completion);
  const close = () => setDialog(undefined);

  function complete(shown: KnownTask) {
    // Set before the request: if `completeTask` throws, the line after it is not reached and
    // "sent" remains. A false result clears the state instead.
    setCompletion('sent');
    save(async () => {
      const isDone = await completeTask(shown, place);
      setCompletion(isDone ? 'made' : undefined);
      if (isDone) onCompleted();
    });
  }
  // `completion` stays "made" here. UNDO turns back into COMPLETE once `task` no longer counts as
  // completed for good.
  const undo = () => save(() => uncompleteTask(task, place));

  return (
    <View style={styles.bar}>
      {!canUndo && (
        <BarButton
          text="SNOOZE"
          accessibilityLabel="snooze_button"
          disabled={isSaving || isCompletedForGood(task)}
          onPress={() => setDialog('snooze')}
        />
      )}
      <BarButton
        text={canUndo ? 'UNDO' : 'COMPLETE'}
        accessibilityLabel="complete_button"
        disabled={isOff}
        isDimmed={canUndo && !isOff}
        onPress={() => (canUndo ? undo() : setDialog('complete'))}
      />
      {findAProLink ? <BarButton text="FIND A PRO" onPress={() => setDialog('find-a-pro')} /> : null}

      {dialog === 'snooze' && <SnoozeDialogs task={task} place={place} onClose={close} />}
      {dialog === 'complete' && <CompletePrompt task={task} onClose={close} onComplete={complete} />}
      {dialog === 'find-a-pro' && findAProLink ? (
        <ClosablePromptModal
          title="Let's find you a pro in your area that can help with this task."
          subtitle="Our partner HomeAdvisor has thousands of experts ready to help."
          submitText="LET'S GO"
          onClose={close}
          onSubmit={() => {
            close();
            openUrl(findAProLink);
          }}
        />
      ) : null}
    </View>
  );
}

interface CompletePromptProps {
  task: KnownTask;
  onClose: () => void;
  /** Receives the task as it was when the dialog opened, even if it was reloaded in the meantime. */
  onComplete: (shown: KnownTask) => void;
}

function CompletePrompt({ task, onClose, onComplete }: CompletePromptProps) {
  // `useState` reads its argument on the first render only, so later versions of `task` are
  // ignored. The prompt is mounted anew at each opening and then takes a fresh copy.
  const [shown] = useState(task);
  const today = useToday();
  // Without a completion date the time counts as 0, which is 1970 and so before `today`. A time
  // equal to `today` counts as done today.
  const wasDoneToday = (parseUtcDate(shown.completed)?.getTime() ?? 0) >= today;
  return (
    <ClosablePromptModal
      title={
        shown.repeat && wasDoneToday
          ? 'This task was already completed today. Complete its next occurrence too?'
          : 'Well done!\nTask completed.'
      }
      subtitle={`Mark "${shown.title ?? ''}" as done.`}
      submitText="DONE"
      onClose={onClose}
      onSubmit={() => {
        onClose();
        onComplete(shown);
      }}
    />
  );
}

/**
 * `isDimmed` only fades the wrapper, and the button can still be pressed. `styles.text` comes last
 * in the array so that its font size wins over the one `PrimaryButton` passes in.
 */
const BarButton = ({
  text,
  isDimmed,
  ...button
}: Omit<ButtonProps, 'content'> & { text: string; isDimmed?: boolean }) => (
  <View style={[styles.button, isDimmed && styles.dimmed]}>
    <PrimaryButton {...button} content={style => <Text style={[style, styles.text]}>{text}</Text>} />
  </View>
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: 1 },
  button: { flex: 1 },
  dimmed: { opacity: 0.6 },
  text: { fontSize: isSmallScreen ? 13 : 15 },
});
