import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Task } from '@/backend/entities';
import { relativeDateText } from '@/lib/dates';
import { formatDurationValue } from '@/lib/durations';
import { colors, Picture, PictureTile, RemoteImage, rowCardStyle, SvgIcon, Text, Touchable } from '@/ui';
import { isOverdue, taskDueDate } from '../rules';
import { useToday } from '../useToday';

interface CardProps {
  onPress?: () => void;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

export interface TaskCardProps extends CardProps {
  task: Pick<Task, 'title' | 'due' | 'completed' | 'repeat'>;
  /** What the task is for. */
  imageLink?: string | null;
}

/** A task as a row. What is overdue stands out. */
export function TaskCard({ task, imageLink, style, ...props }: TaskCardProps) {
  const today = useToday();
  const isLate = isOverdue(task, today);
  return (
    <Touchable {...props} style={[styles.row, style]}>
      {imageLink && <RemoteImage source={imageLink} width={50} height={50} style={styles.image} />}
      <View style={styles.details}>
        <View style={styles.line}>
          <Text kind="probaMediumText" size={16} color={colors.count} numberOfLines={1} style={styles.text}>
            {task.title}
          </Text>
          {isLate && <View style={styles.dot} />}
        </View>
        <View style={styles.line}>
          <Text
            size={14}
            color={isLate ? colors.primary : colors.secondaryText}
            numberOfLines={1}
            style={styles.text}
          >
            {relativeDateText(taskDueDate(task), today)}
          </Text>
          {task.repeat && (
            <>
              <Text size={14} color={colors.secondaryText}>
                Every {formatDurationValue(task.repeat)}
              </Text>
              <Picture name="repeat" size={20} />
            </>
          )}
        </View>
      </View>
    </Touchable>
  );
}

/** A task as a tile among files. */
export const TaskTileCard = ({ task, ...props }: CardProps & { task: Pick<Task, 'title'> }) => (
  <PictureTile {...props} title={task.title}>
    <SvgIcon name="task-black" width={40} height={40} />
  </PictureTile>
);

const styles = StyleSheet.create({
  row: { ...rowCardStyle, flexDirection: 'row', alignItems: 'center', flexBasis: 'auto', marginBottom: 10 },
  image: { marginLeft: 10 },
  details: { flex: 1, paddingLeft: 15, paddingRight: 15, gap: 4 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  text: { flex: 1 },
  dot: { width: 8, height: 8, borderRadius: 4, marginRight: 3, backgroundColor: colors.primary },
});
