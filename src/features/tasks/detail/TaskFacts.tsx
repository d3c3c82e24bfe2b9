/*
 * Turns the stored values of a task into two bordered blocks of label and value rows, with a
 * placeholder such as "Never" or "-" where a value is missing. One `today` feeds both the due text
 * and the overdue colour, so the two are judged against the same day.
 */
import { StyleSheet, View } from 'react-native';
import type { KnownTask } from '@/backend';
import { formatLocalDate, parseUtcDate, relativeDueDateText } from '@/lib/dates';
import { formatDurationValue } from '@/lib/durations';
import { toSentenceCase } from '@/lib/text';
import { navigateToRoute } from '@/routes';
import { borderBottomStyle, borderTopStyle, colors, RowArrow, Text, Touchable } from '@/ui';
import { isOverdue, taskDueDate } from '../rules';
import { repeatText } from '../task';
import { useToday } from '../useToday';

/**
 * The link to the history needs at least two completions: a missing history counts as 0, and 0 or
 * 1 entries show no link.
 */
export function TaskFacts({ task }: { task: KnownTask }) {
  const today = useToday();
  const completed = parseUtcDate(task.completed);
  return (
    <View style={borderTopStyle}>
      <View style={styles.facts}>
        <Fact
          label="DUE"
          value={relativeDueDateText(taskDueDate(task), today)}
          color={isOverdue(task, today) ? colors.primary : undefined}
        />
        <Fact label="REPEAT" value={repeatText(task.repeat)} />
        <Fact label="LAST COMPLETED" value={completed ? formatLocalDate(completed) : 'Never'} />
        {(task.completionHistory?.length ?? 0) > 1 && (
          <Touchable onPress={() => navigateToRoute('task-history', { task })} style={styles.link}>
            <Text color={colors.link}>See all previous completions</Text>
            <RowArrow />
          </Touchable>
        )}
      </View>
      <View style={styles.facts}>
        <Fact label="DIFFICULTY" value={task.difficulty ? toSentenceCase(task.difficulty) : '-'} />
        <Fact label="TIME NEEDED" value={task.duration ? formatDurationValue(task.duration) : '-'} />
      </View>
    </View>
  );
}

const Fact = ({ label, value, color }: { label: string; value: string; color?: string }) => (
  <View style={styles.fact}>
    <Text kind="sectionLabelText" size={11}>
      {label}
    </Text>
    <Text kind="probaMediumText" color={color}>
      {value}
    </Text>
  </View>
);

/**
 * `as const` keeps "row" and "center" as literal types. Widened to `string`, they would not fit
 * the style types below.
 */
const row = { flexDirection: 'row', alignItems: 'center' } as const;

/**
 * `row` is spread first, so a property added after it overrides the shared value.
 */
const styles = StyleSheet.create({
  facts: { ...borderBottomStyle, paddingVertical: 10 },
  fact: { ...row, minHeight: 34, justifyContent: 'space-between' },
  link: { ...row, minHeight: 44, justifyContent: 'flex-end', gap: 10 },
});
