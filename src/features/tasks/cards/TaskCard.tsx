/*
 * Renders a task as a list row or as a grid tile. The row takes the current day from `useToday`
 * and derives both the highlight and the due text from it, so the two agree and change together
 * when the day does. With `showsCompletion`, the row tells of a past completion instead and is not
 * highlighted.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Task } from '@/backend/entities';
import { formatLocalDate, parseUtcDate, relativeDueDateText } from '@/lib/dates';
import {
  colors,
  isSmallScreen,
  Picture,
  PictureTile,
  RemoteImage,
  rowCardStyle,
  SvgIcon,
  Text,
  Touchable,
} from '@/ui';
import { isCompletedForGood, isOverdue, type TaskDates, taskDueDate } from '../rules';
import { repeatText } from '../task';
import { useToday } from '../useToday';

interface CardProps {
  onPress?: () => void;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

export interface TaskCardProps extends CardProps {
  task: Pick<Task, 'title' | 'due' | 'completed' | 'repeat'>;
  /** The picture of the task's item, group or home: a link, or one of the app's own pictures. */
  image?: string | number | null;
  /** Shows the date of the last completion instead of the due date. */
  showsCompletion?: boolean;
}

/** A task as a row. Overdue tasks are highlighted. */
export function TaskCard({ task, image, showsCompletion, style, ...props }: TaskCardProps) {
  const today = useToday();
  // A row that shows a completion is not marked as late, even if the task is overdue again.
  const isLate = !showsCompletion && isOverdue(task, today);
  return (
    <Touchable {...props} style={[styles.row, style]}>
      {image ? <RemoteImage source={image} width={50} height={50} style={styles.image} /> : null}
      <View style={styles.details}>
        <View style={styles.line}>
          <Text kind="probaMediumText" size={16} color={colors.count} numberOfLines={1} style={styles.text}>
            {task.title}
          </Text>
          {isLate && <View style={styles.dot} />}
        </View>
        <View style={styles.line}>
          <Text size={detailSize} color={isLate ? colors.primary : colors.secondaryText} style={styles.date}>
            {showsCompletion ? completionText(task) : dueText(task, today)}
          </Text>
          {task.repeat && (
            <>
              <Text size={detailSize} color={colors.secondaryText} numberOfLines={1} style={styles.repeat}>
                {repeatText(task.repeat)}
              </Text>
              <Picture name="repeat" size={20} />
            </>
          )}
        </View>
      </View>
    </Touchable>
  );
}

/**
 * Only a task that is completed for good reads "Done". A repeating task goes on showing a due
 * date: a weekly one completed on 30 April and due on 2 May reads 05/02/2026 on 1 June.
 */
const dueText = (task: TaskDates, today: number) =>
  isCompletedForGood(task) ? 'Done' : relativeDueDateText(taskDueDate(task), today);

function completionText(task: TaskDates) {
  // The completion is parsed as UTC but shown as a local date. If there is no date to show, the
  // text is just "Done".
  const completed = parseUtcDate(task.completed);
  return completed ? `Done ${formatLocalDate(completed)}` : 'Done';
}

/** A task as a tile, for grids that also show files. */
export const TaskTileCard = ({ task, ...props }: CardProps & { task: Pick<Task, 'title'> }) => (
  <PictureTile {...props} title={task.title}>
    <SvgIcon name="task-black" width={40} height={40} />
  </PictureTile>
);

/**
 * Computed once when the module loads, so it does not change while the app runs.
 */
const detailSize = isSmallScreen ? 12 : 14;

/**
 * The date keeps its width while the repeat text shrinks, so on a narrow row the repeat text is
 * cut first. In `row`, the overrides must follow `rowCardStyle`, since later keys win.
 */
const styles = StyleSheet.create({
  row: { ...rowCardStyle, flexDirection: 'row', alignItems: 'center', flexBasis: 'auto', marginBottom: 10 },
  image: { marginLeft: 10 },
  details: { flex: 1, paddingLeft: 15, paddingRight: 15, gap: 4 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  text: { flex: 1 },
  date: { flexGrow: 1, flexShrink: 0 },
  repeat: { flexShrink: 1 },
  dot: { width: 8, height: 8, borderRadius: 4, marginRight: 3, backgroundColor: colors.primary },
});
