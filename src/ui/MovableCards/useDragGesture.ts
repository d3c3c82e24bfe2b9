import { Gesture } from 'react-native-gesture-handler';
import { type SharedValue, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { type Cells, cellAt, cornerOf, glideTime, type Point } from './cells';

/** What the handles of one grid share on the UI thread. */
export interface DragState {
  /** The corner of the floating copy. */
  x: SharedValue<number>;
  y: SharedValue<number>;
  /** The one card that is held, with the cell it came from and the one it has now. */
  liftedCard: SharedValue<{ id: string; from: number; at: number } | null>;
}

export function useDragState(): DragState {
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  const liftedCard = useSharedValue<DragState['liftedCard']['value']>(null);
  return { x, y, liftedCard };
}

export interface DraggedCard {
  id: string;
  index: number;
  cells: Cells;
  dragState: DragState;
}

/** Told on the script thread, when the finger may be further already. */
export interface DragListeners {
  onLift: () => void;
  onEnterCell: (index: number) => void;
  /** Without a position it was dropped where it had been. */
  onDrop: (position: number | undefined) => void;
  onCancel: () => void;
  /** The copy has glided into its cell. */
  onLanded: () => void;
}

/** How far the copy hangs over the finger, up and to the left. */
const overhang = 10;

/** The drag by one card's handle. It runs on the UI thread, so the copy never waits for the other cards. */
export function useDragGesture(
  { id, index, cells, dragState }: DraggedCard,
  { onLift, onEnterCell, onDrop, onCancel, onLanded }: DragListeners,
) {
  const { x, y, liftedCard } = dragState;
  // The handle moves from cell to cell, so the finger is followed in the window.
  const gridInWindow = useSharedValue<Point>({ x: 0, y: 0 });

  const follow = ({ absoluteX, absoluteY }: { absoluteX: number; absoluteY: number }) => {
    'worklet';
    const card = liftedCard.get();
    if (card?.id !== id) return;
    const finger = { x: absoluteX - gridInWindow.get().x, y: absoluteY - gridInWindow.get().y };
    x.set(finger.x - overhang);
    y.set(finger.y - overhang);
    const at = cellAt(cells, finger);
    if (at === undefined || at === card.at) return;
    liftedCard.set({ id, from: card.from, at });
    scheduleOnRN(onEnterCell, at);
  };

  return (
    Gesture.Pan()
      // Sooner than the page would begin to scroll.
      .minDistance(2)
      .onBegin(touch => {
        'worklet';
        const corner = cornerOf(cells, index);
        gridInWindow.set({
          x: touch.absoluteX - touch.x - corner.x,
          y: touch.absoluteY - touch.y - corner.y,
        });
      })
      .onStart(touch => {
        'worklet';
        if (liftedCard.get()) return;
        liftedCard.set({ id, from: index, at: index });
        scheduleOnRN(onLift);
        follow(touch);
      })
      .onUpdate(follow)
      .onEnd((_touch, isDropped) => {
        'worklet';
        const card = liftedCard.get();
        if (card?.id !== id) return;
        liftedCard.set(null);
        if (isDropped) scheduleOnRN(onDrop, card.at === card.from ? undefined : card.at);
        else scheduleOnRN(onCancel);

        const corner = cornerOf(cells, isDropped ? card.at : card.from);
        x.set(withTiming(corner.x, { duration: glideTime }));
        y.set(
          withTiming(corner.y, { duration: glideTime }, hasArrived => {
            'worklet';
            // Otherwise the next drag has taken the copy over.
            if (hasArrived) scheduleOnRN(onLanded);
          }),
        );
      })
  );
}
