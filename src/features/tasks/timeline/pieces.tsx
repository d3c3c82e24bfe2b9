/** Components that the screens for a home's tasks have in common. */
import { Platform, RefreshControl, StyleSheet } from 'react-native';
import type { TimelineTask } from '@/backend';
import { useAnswer } from '@/state/shared';
import { dispatch, useSub } from '@/store';
import {
  CountBubble,
  colors,
  NothingFound,
  Pending,
  RowArrow,
  ScreenHeader,
  Text,
  Touchable,
  usePullToRefresh,
} from '@/ui';
import { TaskCard, type TaskCardProps } from '../cards/TaskCard';
import { openTaskWithPlace } from '../openTaskWithPlace';

/**
 * At module level this stays the same function, shared by the retry button and the pull gesture.
 */
const load = () => dispatch(['get-tasks']);

export const TimelineHeader = ({ title }: { title: string }) => (
  <ScreenHeader title={title} loading={useAnswer('timeline')?.loading} />
);

/** Shown instead of the tasks until they are loaded, and when the search finds none. */
export function TaskListPlaceholder({ search }: { search: string }) {
  const slot = useAnswer('timeline');
  const isLoaded = useSub('tasks-timeline') !== undefined;
  // Without a slot, or with one that has no error, this counts as loading. A retry after an error
  // counts too, since `loading` is then true again. Only a failed request that is not running
  // gives `isLoading` false.
  if (!isLoaded) return <Pending isLoading={!slot?.error || !!slot.loading} what="list" onRetry={load} />;
  return search.trim() ? <NothingFound /> : null;
}

/**
 * The pull hook runs before the platform check, as hooks must run on every render. On Android the
 * result is undefined, so the list there gets no refresh control.
 */
export function useTimelineRefreshControl() {
  const refresh = usePullToRefresh(load);
  return Platform.OS === 'android' ? undefined : <RefreshControl {...refresh} />;
}

interface TimelineCardProps extends Pick<TaskCardProps, 'image' | 'showsCompletion' | 'style'> {
  task: TimelineTask;
  /** The heading of the section that contains the card. */
  heading: string;
}

/**
 * `card` is spread first, so the label and the press handler set here win. The heading is part of
 * the label: a card under "UP NEXT" gets "UP NEXT-card-task-" and then the task's uuid.
 */
export const TimelineCard = ({ task, heading, ...card }: TimelineCardProps) => (
  <TaskCard
    {...card}
    task={task}
    accessibilityLabel={`${heading}-card-task-${task.uuid}`}
    onPress={() => openTaskWithPlace(task)}
  />
);

interface TaskListLinkRowProps {
  title: string;
  count: number;
  onPress: () => void;
}

export const TaskListLinkRow = ({ title, count, onPress }: TaskListLinkRowProps) => (
  <Touchable onPress={onPress} style={styles.row}>
    <Text kind="probaMediumText" style={styles.title}>
      {title}
    </Text>
    <CountBubble count={count} />
    <RowArrow />
  </Touchable>
);

const styles = StyleSheet.create({
  row: {
    minHeight: 50,
    marginHorizontal: 15,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderColor: colors.outline,
  },
  title: { flex: 1 },
});
