import { Gesture } from 'react-native-gesture-handler';
import { type SharedValue, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { type Cells, cellAt, cornerOf, glideTime, type Point } from './cells';

/** The state of the current drag, on the UI thread. The drag handles of all cards in a grid share it. */
export interface DragState {
  /** The upper left corner of the copy of the dragged card, which floats above the grid. */
  x: SharedValue<number>;
  y: SharedValue<number>;
  /** The card that is being dragged, with the index of the cell it came from and of the cell it is in now. */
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

/** Called on the JavaScript thread, a little late: the finger may have moved on by then. */
export interface DragListeners {
  onLift: () => void;
  onEnterCell: (index: number) => void;
  /** `position` is the index of the new cell. It is undefined if the card was dropped in its old cell. */
  onDrop: (position: number | undefined) => void;
  onCancel: () => void;
  /** Called when the floating copy of the card has glided into its cell. */
  onLanded: () => void;
}

/** How far the dragged copy of the card extends beyond the finger, up and to the left. In points. */
const overhang = 10;

/**
 * The gesture that drags a card by its handle. It runs on the UI thread, so that the card follows the finger
 * even while other cards are rendering.
 */
export function useDragGesture(
  { id, index, cells, dragState }: DraggedCard,
  { onLift, onEnterCell, onDrop, onCancel, onLanded }: DragListeners,
) {
  const { x, y, liftedCard } = dragState;
  // The position of the grid in the window. The handle itself moves from cell to cell, so the finger is
  // tracked relative to the window.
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
      // In points. The drag must start before the page starts to scroll.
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
            // `onLanded` hides the floating copy. If a new drag has interrupted this animation, the copy is
            // still needed.
            if (hasArrived) scheduleOnRN(onLanded);
          }),
        );
      })
  );
}
