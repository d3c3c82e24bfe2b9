/*
 * Shows a grid of room cards that can be moved, and keeps their new order in state.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { AssetGroupCard } from '@/features/groups/cards/AssetGroupCard';
import { movedTo } from '@/lib/order';
import { type CardMove, colors, MovableCardsGrid } from '@/ui';
import type { Story } from './registry';
import { tell } from './taps';

const names = [
  'Kitchen',
  'Living Room',
  'Laundry',
  'Garage',
  'Office',
  'Bathroom',
  'Grandmother’s heirlooms',
];
/**
 * The name doubles as the id, so two rooms must not share one.
 */
const rooms = names.map(name => ({ id: name, name }));
type Room = (typeof rooms)[number];

function MovableRooms() {
  const [order, setOrder] = useState<readonly Room[]>(rooms);
  // The number of cards before the moved one is its new index: two ids before it mean index 2,
  // announced as place 3. An empty list is a real move to place 1; only a missing list is ignored.
  async function move({ card, idsBefore }: CardMove<Room>) {
    if (!idsBefore) return;
    tell(`${card.name} to place ${idsBefore.length + 1}`)();
    setOrder(movedTo(order, card, idsBefore.length));
  }
  return (
    <View style={{ paddingVertical: 15, backgroundColor: colors.ground }}>
      <MovableCardsGrid
        collection={order}
        card={(room, style) => <AssetGroupCard group={room} disabled style={style} />}
        cardHeight={138}
        nameOf={room => room.name}
        onMove={move}
      />
    </View>
  );
}

export const movableCardStories: Record<string, Story> = { 'Movable cards': MovableRooms };
