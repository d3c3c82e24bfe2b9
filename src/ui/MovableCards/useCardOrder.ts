import { useRef, useState } from 'react';
import { movedBehind, movedTo } from '@/lib/order';

export interface CardMove<T extends { id: string }> {
  card: T;
  /**
   * The ids of the cards before its new place. It goes behind the last of them, whatever order the others have by then.
   * Undefined: it was dropped where it had been.
   */
  idsBefore: readonly T['id'][] | undefined;
}

/** Which card stands where: the list, with the moves that are still being saved and the drag that is under way. */
export function useCardOrder<T extends { id: string }>(
  collection: readonly T[],
  onMove: (move: CardMove<T>) => Promise<unknown>,
) {
  const [unsaved, setUnsaved] = useState<readonly CardMove<T>[]>([]);
  // A drag keeps the cards as it found them: in a browser it is cancelled when its element moves among the others.
  const [drag, setDrag] = useState<{ id: string; cards: readonly T[]; order: readonly T['id'][] }>();
  const orderAtLift = useRef<readonly T['id'][]>([]);
  const atRest = unsaved.reduce<readonly T['id'][]>(
    (order, { card, idsBefore }) => (idsBefore ? movedBehind(order, card.id, idsBefore) : order),
    collection.map(({ id }) => id),
  );
  return {
    /** In the order in which to draw them. */
    cards: drag?.cards ?? collection,
    /** Their ids, cell by cell. */
    order: drag?.order ?? atRest,
    isDragging: drag !== undefined,
    lift: ({ id }: T) => {
      orderAtLift.current = atRest;
      setDrag({ id, cards: collection, order: atRest });
    },
    shift: (index: number) => setDrag(now => now && { ...now, order: movedTo(now.order, now.id, index) }),
    cancel: () => setDrag(undefined),
    /** Without a position it was dropped where it had been. */
    drop: (card: T, position: number | undefined) => {
      const others = orderAtLift.current.filter(id => id !== card.id);
      const move = { card, idsBefore: position === undefined ? undefined : others.slice(0, position) };
      setDrag(undefined);
      setUnsaved(moves => [...moves, move]);
      onMove(move).finally(() => setUnsaved(moves => moves.filter(other => other !== move)));
    },
  };
}
