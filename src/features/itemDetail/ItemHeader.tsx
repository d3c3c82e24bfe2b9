/*
 * Shows the title bar and, once its button is pressed, the menu with what each entry does. Both
 * the button and the menu need the item, so the handlers can use it without checking. Deleting
 * just asks for a dialog, while moving opens another route and reporting dispatches an event.
 */
import { useState } from 'react';
import type { Item } from '@/backend';
import { navigateToRoute } from '@/routes';
import { dispatch } from '@/store';
import { IconButton, ScreenHeader, useSharing } from '@/ui';
import { ItemMenu } from './ItemMenu';
import { shareItem } from './shareItem';
import type { ItemActions } from './types';

/** The header of the item's screen, with a menu of actions such as moving or deleting the item. */
export function ItemHeader({ item, actions }: { item: Item | undefined; actions: ItemActions }) {
  const [isOpen, setOpen] = useState(false);
  // Spans the time in which a share is prepared: `isPreparing` then marks the header as loading
  // and disables the menu button.
  const sharing = useSharing();
  return (
    <>
      <ScreenHeader
        title="ITEM DETAIL"
        loading={sharing.isPreparing || undefined}
        right={
          <IconButton
            icon="icon-menu-assetdetail"
            accessibilityLabel="open-asset-menu"
            disabled={!item || sharing.isPreparing}
            onPress={() => setOpen(true)}
          />
        }
      />
      {item && isOpen && (
        <ItemMenu
          onShare={() => sharing.start(onReady => shareItem(item, onReady))}
          onMove={() => navigateToRoute('asset-edit-parent', { item: item.uuid })}
          onDelete={() => actions.openDialog('delete')}
          onReport={() => dispatch(['on-asset-details-feedback', item])}
          onClose={() => setOpen(false)}
        />
      )}
    </>
  );
}
