/*
 * Draws one update as a row that can be pressed: a dot, an optional picture, a label, the message
 * and an arrow. The kind of the update supplies the label and its color, while `isRead` mutes the
 * dot, the label and the message. The row changes nothing itself and hands the whole update to
 * `onOpen`.
 */
import { StyleSheet, View } from 'react-native';
import type { Notification } from '@/backend';
import { groupPicture, homePicture } from '@/features/tasks/pictures';
import { borderBottomStyle, borderedBoxStyle, colors, RemoteImage, RowArrow, Text, Touchable } from '@/ui';
import { kindOf } from './feed';

interface UpdateRowProps {
  update: Notification;
  onOpen: (update: Notification) => void;
}

export function UpdateRow({ update, onOpen }: UpdateRowProps) {
  const { isRead, message } = update;
  // An update may have no kind. It then has no label, and its dot stays in the hairline color even
  // while it is unread.
  const kind = kindOf(update);
  const picture = pictureOf(update);
  return (
    <Touchable onPress={() => onOpen(update)} style={styles.row}>
      <View style={styles.side}>
        <View style={[styles.dot, { backgroundColor: kind && !isRead ? kind.color : colors.hairline }]} />
      </View>
      <View style={styles.content}>
        {(picture || update.task) && (
          <View style={styles.frame}>
            {picture ? <RemoteImage source={picture} width={48} height={48} /> : null}
          </View>
        )}
        <View style={styles.texts}>
          {kind && (
            <Text size={10} color={kind.color} style={[styles.label, isRead && styles.readLabel]}>
              {kind.label}
            </Text>
          )}
          <Text color={isRead ? colors.outline : colors.ink}>{message}</Text>
        </View>
        <View style={styles.side}>
          <RowArrow />
        </View>
      </View>
    </Touchable>
  );
}

/**
 * The update's own image comes first, then the picture of the task's item, its group or the home.
 * An item without a primary image doesn't fall back to its group: the result is undefined, and the
 * row shows an empty frame because there is a task. Without image and task there is no frame.
 */
function pictureOf({ image, task }: Notification) {
  if (image?.imageLink || !task) return image?.imageLink;
  if (task.asset) return task.asset.primaryImage?.link;
  return task.group?.name ? groupPicture(task.group.name) : homePicture();
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  side: { width: '12.5%', alignItems: 'center' },
  dot: { width: 10, height: 10, borderRadius: 5 },
  content: {
    ...borderBottomStyle,
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 71,
    paddingVertical: 10,
  },
  frame: {
    ...borderedBoxStyle,
    width: 50,
    height: 50,
    marginRight: 12,
    overflow: 'hidden',
    backgroundColor: colors.surface,
  },
  texts: { flex: 1 },
  label: { letterSpacing: 1, marginBottom: 6 },
  readLabel: { opacity: 0.7 },
});
