import { useRef, useState } from 'react';
import { movedBehind, movedTo } from '@/lib/order';

export interface CardMove<T extends { id: string }> {
  card: T;
  /**
   * The ids of all cards that come before the moved card in the new order. An index would be wrong if another
   * member reorders the cards before the move is saved. Undefined if the card was dropped in its old cell.
   */
  idsBefore: readonly T['id'][] | undefined;
}

/**
 * Keeps the order of the cards as the user sees it: the order of `collection`, changed by the current drag
 * and by the moves that are still being saved.
 */
export function useCardOrder<T extends { id: string }>(
  collection: readonly T[],
  onMove: (move: CardMove<T>) => Promise<unknown>,
) {
  const [unsaved, setUnsaved] = useState<readonly CardMove<T>[]>([]);
  // `cards` is the order in which the cards are rendered. It stays the same during a drag, because browsers
  // cancel a drag if the dragged element moves among its siblings. Only `order` changes.
  const [drag, setDrag] = useState<{ id: string; cards: readonly T[]; order: readonly T['id'][] }>();
  const orderAtLift = useRef<readonly T['id'][]>([]);
  const atRest = unsaved.reduce<readonly T['id'][]>(
    (order, { card, idsBefore }) => (idsBefore ? movedBehind(order, card.id, idsBefore) : order),
    collection.map(({ id }) => id),
  );
  return {
    /** The cards, in the order in which to render them. Their places in the grid are in `order`. */
    cards: drag?.cards ?? collection,
    /** The ids of the cards, in the order of the grid's cells. */
    order: drag?.order ?? atRest,
    isDragging: drag !== undefined,
    lift: ({ id }: T) => {
      orderAtLift.current = atRest;
      setDrag({ id, cards: collection, order: atRest });
    },
    shift: (index: number) => setDrag(now => now && { ...now, order: movedTo(now.order, now.id, index) }),
    cancel: () => setDrag(undefined),
    /** `position` is the index of the new cell. It is undefined if the card was dropped in its old cell. */
    drop: (card: T, position: number | undefined) => {
      const others = orderAtLift.current.filter(id => id !== card.id);
      const move = { card, idsBefore: position === undefined ? undefined : others.slice(0, position) };
      setDrag(undefined);
      setUnsaved(moves => [...moves, move]);
      onMove(move).finally(() => setUnsaved(moves => moves.filter(other => other !== move)));
    },
  };
}
