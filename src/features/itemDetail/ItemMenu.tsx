/*
 * Builds the list of entries and hands it to the general top menu. What an entry does is decided
 * by the caller, through the callbacks.
 */
import { type MenuEntry, TopMenu } from '@/ui';

interface ItemMenuProps {
  /** If absent, the menu has no SHARE entry. */
  onShare?: () => void;
  onMove: () => void;
  onDelete: () => void;
  onReport: () => void;
  onClose: () => void;
}

/** The menu of actions for an item. Slides down over the item's screen. */
export function ItemMenu({ onShare, onMove, onDelete, onReport, onClose }: ItemMenuProps) {
  const entries: MenuEntry[] = [
    {
      label: 'MOVE',
      icon: 'icon-asset-menu-move',
      accessibilityLabel: 'click-asset-menu-move',
      onPress: onMove,
    },
    {
      label: 'DELETE',
      icon: 'icon-asset-menu-delete',
      accessibilityLabel: 'click-asset-menu-delete',
      onPress: onDelete,
    },
    {
      label: 'REPORT ISSUE',
      icon: 'thumb-down',
      accessibilityLabel: 'click-asset-menu-report',
      onPress: onReport,
    },
  ];
  // SHARE goes in front of the others, so the order is SHARE, MOVE, DELETE, REPORT ISSUE. The list
  // is made anew on each render, so entries don't pile up.
  if (onShare) {
    entries.unshift({
      label: 'SHARE',
      icon: 'icon-asset-menu-share',
      accessibilityLabel: 'click-asset-menu-share',
      onPress: onShare,
    });
  }
  return <TopMenu entries={entries} closeLabel="close-asset-details-menu" onClose={onClose} />;
}
