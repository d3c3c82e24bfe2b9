import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { dueDatePickerText, formatUtcDate } from '@/lib/dates';
import { formatDurationValue } from '@/lib/durations';
import { toSentenceCase } from '@/lib/text';
import {
  navigateToRoute,
  type ParamsOf,
  type RouteName,
  type RouteParams,
  useSetRouteParams,
} from '@/routes';
import type { Place } from '@/state/places';
import { borderBottomStyle, CountBubble, colors, DatePickerModal, RowArrow, Text, Touchable } from '@/ui';
import { taskDueDate } from '../rules';
import { filesOfTask, placeTitle, repeatText, toDueDate } from '../task';
import type { TaskChoices, TaskValues } from './form';

interface TaskChoiceRowsProps {
  /** The route parameters for the screens that these rows open. */
  opened: RouteParams['task-edit-repeat'];
  values: TaskValues;
  onChoose: (choices: Partial<TaskChoices>) => void;
  /** The item, group or home that the task will belong to once it is saved. */
  place: Place;
  disabled: boolean;
}

/** The rows for values that are chosen, not typed, such as the due date. Each opens a screen or a dialog. */
export function TaskChoiceRows({ opened, values, onChoose, place, disabled }: TaskChoiceRowsProps) {
  const { repeat, difficulty, duration, products } = values;
  const { addedParts, instructions } = filesOfTask(values);
  const [isPickingDate, setPickingDate] = useState(false);
  const due = taskDueDate(values);
  const { task } = opened;
  const setParams = useSetRouteParams<'task-edit'>();
  function open<N extends RouteName>(name: N, ...params: ParamsOf<N>) {
    // Put the editor's id into the route only now, not when the editor opens. Routes with different ids count
    // as different screens, so a double tap on the button that opens the editor would open two editors.
    setParams({ editorId: opened.editorId });
    navigateToRoute(name, ...params);
  }
  return (
    <View style={disabled && styles.waiting}>
      {task && (
        <Row
          title="Add to"
          value={placeTitle(place)}
          onPress={() => open('task-edit-parent', { ...opened, task, place })}
        />
      )}
      <Row title="Due" value={due ? formatUtcDate(due) : 'Never'} onPress={() => setPickingDate(true)} />
      <Row title="Repeat" value={repeatText(repeat)} onPress={() => open('task-edit-repeat', opened)} />
      <Row
        title="Difficulty"
        value={difficulty && toSentenceCase(difficulty)}
        onPress={() => open('task-edit-difficulty', opened)}
      />
      <Row
        title="Time"
        value={duration && formatDurationValue(duration)}
        onPress={() => open('task-edit-duration', opened)}
      />
      {place.kind === 'item' && (
        <Row
          title="Parts"
          count={products.length + addedParts.length}
          onPress={() => open('task-edit-parts', { ...opened, item: place.uuid })}
        />
      )}
      <Row
        title="Instructions"
        count={instructions.length}
        onPress={() => open('task-edit-instructions', { ...opened, place })}
      />
      {isPickingDate && (
        <DatePickerModal
          value={dueDatePickerText(due)}
          onClose={() => setPickingDate(false)}
          onPickDate={day => onChoose({ due: toDueDate(day) })}
          onNoDueDate={() => onChoose({ due: null })}
        />
      )}
    </View>
  );
}

interface RowProps {
  title: string;
  value?: string | null;
  count?: number;
  onPress: () => void;
}

const Row = ({ title, value, count, onPress }: RowProps) => (
  <Touchable
    accessibilityLabel={`task-edit-select-${title}`}
    onPress={() => {
      Keyboard.dismiss();
      onPress();
    }}
    style={styles.row}
  >
    <Text kind="probaMediumText" size={17}>
      {title}
    </Text>
    <View style={styles.value}>
      {count ? (
        <CountBubble count={count} />
      ) : (
        <Text numberOfLines={1} color={value ? undefined : colors.secondaryText} style={styles.text}>
          {value || 'Optional'}
        </Text>
      )}
    </View>
    <RowArrow />
  </Touchable>
);

const styles = StyleSheet.create({
  waiting: { pointerEvents: 'none', opacity: 0.5 },
  row: {
    ...borderBottomStyle,
    height: 52,
    paddingHorizontal: 15,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  value: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end' },
  text: { flexShrink: 1 },
});
