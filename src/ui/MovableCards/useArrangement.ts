import { useState } from 'react';
import { movedTo } from '@/lib/order';

export interface CardMove<T> {
  card: T;
  /** Its new place, from 0. Undefined: it was dropped where it had been. */
  position: number | undefined;
}

/** Which card stands where: the list, with the moves that are still being saved and the drag that is under way. */
export function useArrangement<T extends { id: string }>(
  collection: readonly T[],
  onMove: (move: CardMove<T>) => Promise<unknown>,
) {
  const [unsaved, setUnsaved] = useState<readonly CardMove<T>[]>([]);
  // A drag keeps the cards as it found them: in a browser it is cancelled when its element moves among the others.
  const [drag, setDrag] = useState<{ id: string; cards: readonly T[]; order: readonly string[] }>();
  const atRest = unsaved.reduce<readonly string[]>(
    (order, { card, position }) => (position === undefined ? order : movedTo(order, card.id, position)),
    collection.map(({ id }) => id),
  );
  return {
    /** In the order in which to draw them. */
    cards: drag?.cards ?? collection,
    /** Their ids, cell by cell. */
    order: drag?.order ?? atRest,
    isDragging: drag !== undefined,
    lift: ({ id }: T) => setDrag({ id, cards: collection, order: atRest }),
    shift: (index: number) => setDrag(now => now && { ...now, order: movedTo(now.order, now.id, index) }),
    cancel: () => setDrag(undefined),
    drop: (move: CardMove<T>) => {
      setDrag(undefined);
      setUnsaved(moves => [...moves, move]);
      onMove(move).finally(() => setUnsaved(moves => moves.filter(other => other !== move)));
    },
  };
}
