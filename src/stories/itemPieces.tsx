/*
 * Shows the banners, dialogs and edit sheet of an item without the rest of its screen.
 * `WithSamples` wraps each story, and `AsRoute` gives each item its own `asset` route with the
 * item's id. Inside it, `ItemPieces` takes the item and its actions from `useItemScreen` and hands
 * the same pair to every piece.
 */
import { ScrollView } from 'react-native';
import { OverdueTaskBanner } from '@/features/itemDetail/banners/OverdueTaskBanner';
import { StatusBanner } from '@/features/itemDetail/banners/StatusBanner';
import { ItemDialogs } from '@/features/itemDetail/dialogs/ItemDialogs';
import { ItemEditSheet } from '@/features/itemDetail/edit/ItemEditSheet';
import { useItemScreen } from '@/features/itemDetail/useItemScreen';
import { Text, Touchable } from '@/ui';
import { AsRoute, WithSamples } from './Preview';
import { itemsWithBanner, sampleItem } from './samples';

export const ItemEdit = () => (
  <WithSamples>
    <AsRoute route={['asset', { id: sampleItem.uuid }]}>
      <ItemPieces hasEditButton />
    </AsRoute>
  </WithSamples>
);

/** An item shows only its most important banner, so there is one sample item for each banner. */
export const ItemBanners = () => (
  <WithSamples>
    <ScrollView contentContainerStyle={{ gap: 10 }}>
      {itemsWithBanner.map(({ uuid }) => (
        <AsRoute key={uuid} route={['asset', { id: uuid }]}>
          <ItemPieces />
        </AsRoute>
      ))}
    </ScrollView>
  </WithSamples>
);

/** Only the banners of an item's screen, and the dialogs that they open. */
function ItemPieces({ hasEditButton = false }) {
  // The hook takes no arguments, so this component belongs inside an `AsRoute`. Nothing is
  // rendered while there is no item. The single `dialog` value feeds both the dialogs and the edit
  // sheet, which treats `photo-source` as choosing a photo.
  const { item, actions, editing, dialog, isClarificationDismissed } = useItemScreen();
  if (!item) return null;
  const section = { item, actions };
  return (
    <>
      {hasEditButton && (
        <Touchable onPress={() => actions.edit()} style={{ padding: 20 }}>
          <Text size={17}>Opent Edit</Text>
        </Touchable>
      )}
      <OverdueTaskBanner {...section} />
      <StatusBanner {...section} isClarificationDismissed={isClarificationDismissed} />
      <ItemDialogs {...section} dialog={dialog} />
      <ItemEditSheet {...section} editing={editing} isChoosingPhoto={dialog === 'photo-source'} />
    </>
  );
}
