import { StyleSheet, View } from 'react-native';
import type { Enum } from '@/backend';
import { colors, ModalBox, ModalButton, Text } from '@/ui';

interface SnoozeModalProps {
  /** `until` is a choice such as `nextWeekend`. The backend works out the date. */
  onSnooze: (until: Exclude<Enum<'SnoozeUntil'>, 'forever'>) => void;
  onPickDate: () => void;
  onForever: () => void;
  /**
   * Called when the user cancels, and before `onSnooze`. Not called for `onPickDate` and `onForever`: after
   * these choices, the next dialog opens.
   */
  onClose: () => void;
}

const snoozeTitle = 'Snooze this task until';

/** Asks until when to snooze a task. */
export function SnoozeModal({ onSnooze, onPickDate, onForever, onClose }: SnoozeModalProps) {
  const snooze: SnoozeModalProps['onSnooze'] = until => {
    onClose();
    onSnooze(until);
  };
  const choices: [label: string, accessibilityLabel: string, onPress: () => void][] = [
    ['THIS WEEKEND', 'snooze-task-till-this-weekend', () => snooze('thisWeekend')],
    ['NEXT WEEKEND', 'snooze-task-till-next-weekend', () => snooze('nextWeekend')],
    ['NEXT MONTH', 'snooze-task-till-next-month', () => snooze('nextMonth')],
    ['PICK A DATE', 'snooze-task-till-date', onPickDate],
    ['FOREVER', 'snooze-task-forever', onForever],
    ['CANCEL', 'snooze-task-cancel', onClose],
  ];
  return (
    <ModalBox title={snoozeTitle} onClose={onClose} closesOnBackdrop style={styles.box}>
      <View style={styles.title}>
        <Text align="center">{snoozeTitle}</Text>
      </View>
      {choices.map(([label, accessibilityLabel, choose]) => (
        <ModalButton key={label} content={label} accessibilityLabel={accessibilityLabel} onPress={choose} />
      ))}
    </ModalBox>
  );
}

interface NeverRemindModalProps {
  taskTitle: string;
  /** For example "every 2 weeks". Absent if the task does not repeat. */
  repeat?: string;
  onNeverRemind: () => void;
  /** Called when the user cancels, and before `onNeverRemind`. */
  onClose: () => void;
}

const neverTitle = "Are you sure you don't want to be\nreminded about this task?";

export const NeverRemindModal = ({ taskTitle, repeat, onNeverRemind, onClose }: NeverRemindModalProps) => (
  <ModalBox title={neverTitle} onClose={onClose} closesOnBackdrop style={styles.box}>
    <View style={styles.question}>
      <Text align="center">{neverTitle}</Text>
      <Text align="center" color={colors.secondaryText}>
        {[taskTitle, repeat].filter(Boolean).join('\n')}
      </Text>
    </View>
    <ModalButton content="CANCEL" accessibilityLabel="camera-or-gallery-photo" onPress={onClose} />
    <ModalButton
      kind="danger"
      content="NEVER REMIND ME AGAIN"
      accessibilityLabel="camera-or-gallery-choose"
      onPress={() => {
        onClose();
        onNeverRemind();
      }}
    />
  </ModalBox>
);

const styles = StyleSheet.create({
  // The gaps between the buttons show the white background of the box as dividing lines.
  box: { width: 300, gap: 1 },
  title: { minHeight: 60, padding: 10, justifyContent: 'center' },
  question: { minHeight: 130, padding: 15, gap: 10, justifyContent: 'center' },
});
