/*
 * Lists the completion dates of the task named by the route, in the order in which the task holds
 * them, under a header with the task's card. Each row pairs the local date with a relative label.
 * The screen reads `today` once and hands it to the rows, so all labels count from the same day.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { formatLocalDate, parseUtcDate } from '@/lib/dates';
import { useRouteParams } from '@/routes';
import { borderBottomStyle, colors, Text } from '@/ui';
import { TaskCard } from '../cards/TaskCard';
import { taskPlaceImage } from '../pictures';
import { useShownTask } from '../useShownTask';
import { useToday } from '../useToday';
import { completionLabel } from './history';
import { Caption } from './TaskPlaceCard';

/** Each day on which a task was done. */
export function TaskHistoryScreen() {
  const task = useShownTask(useRouteParams('task-history').task);
  const today = useToday();
  const { bottom } = useSafeAreaInsets();
  // A missing history leaves just the header. The entries are plain strings or null, so `FlatList`
  // falls back to the index as key and equal dates don't clash.
  return (
    <FlatList
      data={task.completionHistory}
      ListHeaderComponent={
        <View>
          <Caption text="COMPLETION HISTORY FOR" />
          <TaskCard task={task} image={taskPlaceImage(task)} />
        </View>
      }
      renderItem={({ item }) => <Completion at={item} today={today} />}
      initialNumToRender={20}
      style={styles.screen}
      contentContainerStyle={[styles.page, { paddingBottom: bottom + 15 }]}
    />
  );
}

/**
 * A null entry still takes up a row, with "-" as its date and an empty label.
 */
function Completion({ at, today }: { at: string | null; today: number }) {
  const date = parseUtcDate(at);
  return (
    <View style={styles.row}>
      <Text>{date ? formatLocalDate(date) : '-'}</Text>
      <Text color={colors.secondaryText}>{completionLabel(at, today)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: colors.ground },
  page: { paddingHorizontal: 15, paddingTop: 20 },
  row: {
    ...borderBottomStyle,
    height: 45,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
});
