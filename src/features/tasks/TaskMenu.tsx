import { type MenuEntry, TopMenu } from '@/ui';

interface TaskMenuProps {
  /** Absent if the task can't be edited. */
  onEdit?: () => void;
  onMove: () => void;
  onDuplicate: () => void;
  onDelete: () => void;
  onClose: () => void;
}

/** The menu with the actions for a task. It slides down over the task's screen. */
export function TaskMenu({ onEdit, onMove, onDuplicate, onDelete, onClose }: TaskMenuProps) {
  const entries: MenuEntry[] = [
    {
      label: 'MOVE',
      icon: 'icon-asset-menu-move',
      accessibilityLabel: 'click-task-menu-move',
      onPress: onMove,
    },
    {
      label: 'DUPLICATE',
      icon: 'copy',
      accessibilityLabel: 'click-task-menu-duplicate',
      onPress: onDuplicate,
    },
    {
      label: 'DELETE',
      icon: 'icon-asset-menu-delete',
      accessibilityLabel: 'click-task-menu-delete',
      onPress: onDelete,
    },
  ];
  if (onEdit) {
    entries.unshift({
      label: 'EDIT',
      icon: 'nav-edit',
      accessibilityLabel: 'click-task-menu-edit',
      onPress: onEdit,
    });
  }
  return <TopMenu entries={entries} closeLabel="close-task-details-menu" onClose={onClose} />;
}
