import { type ReactNode, use, useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { type CSSTransitionProperties, useAnimatedStyle } from 'react-native-reanimated';
import { LockFormScrollContext } from '../FormScrollView';
import { labelProps } from '../labelProps';
import { Picture } from '../Picture';
import { SkipFadeInContext } from '../RemoteImage';
import { colors } from '../theme';
import { type Cells, cardMargin, cellsFor, cornerOf, glideTime, rowGap } from './cells';
import { type CardMove, useCardOrder } from './useCardOrder';
import {
  type DraggedCard,
  type DragListeners,
  type DragState,
  useDragGesture,
  useDragState,
} from './useDragGesture';

interface MovableCardsGridProps<T extends { id: string }> {
  collection: readonly T[];
  /** Renders a card. The style makes the card as wide as its cell. */
  card: (item: T, style: ViewStyle) => ReactNode;
  cardHeight: number;
  /** Returns the name of a card. The label of the card's handle contains it: "Move Kitchen". */
  nameOf: (item: T) => string;
  /**
   * Saves a move. Until the returned promise settles, the card stays where it was dropped. After that, it
   * shows at its place in `collection`.
   */
  onMove: (move: CardMove<T>) => Promise<unknown>;
}

/**
 * A grid of cards that the user reorders by dragging the handle in a card's corner. The grid is as wide as
 * the window. During a drag, a `FormScrollView` around the grid cannot scroll.
 */
export function MovableCardsGrid<T extends { id: string }>(props: MovableCardsGridProps<T>) {
  const { collection, card, cardHeight, nameOf, onMove } = props;
  const { cards, order, isDragging, lift, shift, drop, cancel } = useCardOrder(collection, onMove);
  // The card whose copy floats above the grid, from the start of a drag until the copy is in its new cell.
  const [floating, setFloating] = useState<T>();
  const cells = cellsFor(cards.length, cardHeight, useWindowDimensions().width);
  const dragState = useDragState();
  useLockedPage(isDragging);

  const onLift = (item: T) => {
    setFloating(item);
    lift(item);
  };
  const onLanded = () => setFloating(undefined);
  const listeners = { onLift, onEnterCell: shift, onDrop: drop, onCancel: cancel, onLanded };

  const { columns, width, height } = cells;
  return (
    <View
      style={[styles.grid, { width: columns * width, height: Math.ceil(cards.length / columns) * height }]}
    >
      {cards.map(item => (
        <Cell
          key={item.id}
          item={item}
          card={card}
          index={order.indexOf(item.id)}
          cells={cells}
          dragState={dragState}
          name={nameOf(item)}
          isLifted={item.id === floating?.id}
          listeners={listeners}
        />
      ))}
      {floating && (
        <FloatingCopy key={`copy-${floating.id}`} dragState={dragState} width={width}>
          {card(floating, styles.card)}
        </FloatingCopy>
      )}
    </View>
  );
}

function useLockedPage(isLocked: boolean) {
  const lockPage = use(LockFormScrollContext);
  useEffect(() => {
    if (!isLocked) return;
    lockPage(true);
    return () => lockPage(false);
  }, [isLocked, lockPage]);
}

interface CellProps<T extends { id: string }> extends Pick<MovableCardsGridProps<T>, 'card'> {
  item: T;
  index: number;
  cells: Cells;
  dragState: DragState;
  name: string;
  /** True while a copy of the card floats above the grid. An outline then shows where the card will land. */
  isLifted: boolean;
  /** Stable throughout a drag, so that cards that stay where they are do not re-render. */
  listeners: Omit<DragListeners, 'onLift' | 'onDrop'> & {
    onLift: (item: T) => void;
    onDrop: (item: T, position: number | undefined) => void;
  };
}

function Cell<T extends { id: string }>(props: CellProps<T>) {
  const { item, card, index, cells, dragState, name, isLifted, listeners } = props;
  const { x, y } = cornerOf(cells, index);
  const place = {
    width: cells.width,
    height: cells.height,
    transform: [{ translateX: x }, { translateY: y }],
  };
  return (
    <Animated.View style={[styles.cell, gliding, place]}>
      <View collapsable={false} style={isLifted && styles.unseen}>
        {card(item, styles.card)}
      </View>
      <Handle
        dragged={{ id: item.id, index, cells, dragState }}
        listeners={{
          ...listeners,
          onLift: () => listeners.onLift(item),
          onDrop: position => listeners.onDrop(item, position),
        }}
        name={name}
        isLifted={isLifted}
      />
      {isLifted && <View pointerEvents="none" style={styles.outline} />}
    </Animated.View>
  );
}

interface HandleProps {
  dragged: DraggedCard;
  listeners: DragListeners;
  name: string;
  isLifted: boolean;
}

/**
 * A separate component, so that it renders rarely: on phones, each render sends the whole gesture to the UI
 * thread again.
 */
function Handle({ dragged, listeners, name, isLifted }: HandleProps) {
  const gesture = useDragGesture(dragged, listeners);
  return (
    // Each card has its own detector. A single one around all cards would keep the user from scrolling.
    <GestureDetector gesture={gesture}>
      <View {...labelProps(`Move ${name}`)} accessible collapsable={false} style={styles.handle}>
        <Picture name="move-card" style={isLifted && styles.unseen} />
      </View>
    </GestureDetector>
  );
}

function FloatingCopy({
  dragState: { x, y },
  width,
  children,
}: {
  dragState: DragState;
  width: number;
  children: ReactNode;
}) {
  const place = useAnimatedStyle(() => ({
    transform: [{ translateX: x.get() }, { translateY: y.get() }, { rotate: '-3deg' }],
  }));
  return (
    <Animated.View aria-hidden pointerEvents="none" style={[styles.cell, { width }, place]}>
      <SkipFadeInContext value>{children}</SkipFadeInContext>
    </Animated.View>
  );
}

const gliding: CSSTransitionProperties = { transitionProperty: 'transform', transitionDuration: glideTime };

const styles = StyleSheet.create({
  // Keeps the copy of the dragged card above the content that follows the grid.
  grid: { alignSelf: 'center', zIndex: 1 },
  cell: { position: 'absolute', top: 0, left: 0, paddingHorizontal: cardMargin },
  card: { width: 'auto', marginHorizontal: 0 },
  unseen: { opacity: 0 },
  handle: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: 50,
    height: 50,
    paddingTop: 4,
    paddingLeft: cardMargin + 4,
  },
  outline: {
    position: 'absolute',
    top: 0,
    bottom: rowGap,
    left: 5,
    right: 5,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 3,
    borderColor: colors.secondaryText,
  },
});
