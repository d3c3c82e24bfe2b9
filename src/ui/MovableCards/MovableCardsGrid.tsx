import { type ReactNode, use, useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { type CSSTransitionProperties, useAnimatedStyle } from 'react-native-reanimated';
import { HoldFormContext } from '../FormScrollView';
import { named } from '../named';
import { Picture } from '../Picture';
import { IsCopyContext } from '../RemoteImage';
import { colors } from '../theme';
import { type Cells, cardMargin, cellsFor, cornerOf, glideTime, rowGap } from './cells';
import { type CardMove, useArrangement } from './useArrangement';
import { type DragListeners, type Hand, useDragGesture, useHand } from './useDragGesture';

export interface MovableCardsGridProps<T> {
  collection: readonly T[];
  /** Draws a card; the style makes it as wide as its cell. */
  card: (item: T, style: ViewStyle) => ReactNode;
  cardHeight: number;
  /** For the label of its handle: "Move Kitchen". */
  nameOf: (item: T) => string;
  /** The card stays where it was dropped until this settles. From then on the collection tells its place. */
  onMove: (move: CardMove<T>) => Promise<unknown>;
}

/**
 * Cards that are dragged into another order by the handle in their corner. It is as wide as the window, and holds
 * a `FormScrollView` around it still during a drag.
 */
export function MovableCardsGrid<T extends { id: string }>(props: MovableCardsGridProps<T>) {
  const { collection, card, cardHeight, nameOf, onMove } = props;
  const { cards, order, isDragging, lift, shift, drop, cancel } = useArrangement(collection, onMove);
  // Outlasts the drag by the glide into its cell.
  const [floating, setFloating] = useState<T>();
  const cells = cellsFor(cards.length, cardHeight, useWindowDimensions().width);
  const hand = useHand();
  useStillPage(isDragging);

  const { columns, width, height } = cells;
  return (
    <View
      style={[styles.grid, { width: columns * width, height: Math.ceil(cards.length / columns) * height }]}
    >
      {cards.map(item => (
        <Cell
          key={item.id}
          id={item.id}
          index={order.indexOf(item.id)}
          cells={cells}
          hand={hand}
          name={nameOf(item)}
          isLifted={item.id === floating?.id}
          onLift={() => {
            setFloating(item);
            lift(item);
          }}
          onEnterCell={shift}
          onDrop={position => drop({ card: item, position })}
          onCancel={cancel}
          onLanded={() => setFloating(undefined)}
        >
          <Face item={item} card={card} />
        </Cell>
      ))}
      {floating && (
        <FloatingCopy key={`copy-${floating.id}`} hand={hand} width={width}>
          <Face item={floating} card={card} />
        </FloatingCopy>
      )}
    </View>
  );
}

function useStillPage(isStill: boolean) {
  const holdPage = use(HoldFormContext);
  useEffect(() => {
    if (!isStill) return;
    holdPage(true);
    return () => holdPage(false);
  }, [isStill, holdPage]);
}

/** A component of its own, so that a card that only changes its cell is not drawn again. */
const Face = <T,>({ item, card }: { item: T } & Pick<MovableCardsGridProps<T>, 'card'>) =>
  card(item, styles.card);

interface CellProps extends DragListeners {
  id: string;
  index: number;
  cells: Cells;
  hand: Hand;
  name: string;
  /** Its copy is in the air: only an outline shows where it will land. */
  isLifted: boolean;
  children: ReactNode;
}

function Cell({ id, index, cells, hand, name, isLifted, children, ...listeners }: CellProps) {
  const gesture = useDragGesture({ id, index, cells, hand }, listeners);
  const { x, y } = cornerOf(cells, index);
  const place = {
    width: cells.width,
    height: cells.height,
    transform: [{ translateX: x }, { translateY: y }],
  };
  return (
    <Animated.View style={[styles.cell, gliding, place]}>
      <View collapsable={false} style={isLifted && styles.unseen}>
        {children}
      </View>
      {/* One detector around all cards would keep a finger from scrolling the page. */}
      <GestureDetector gesture={gesture}>
        <View {...named(`Move ${name}`)} accessible collapsable={false} style={styles.handle}>
          <Picture name="move-card" style={isLifted && styles.unseen} />
        </View>
      </GestureDetector>
      {isLifted && <View pointerEvents="none" style={styles.outline} />}
    </Animated.View>
  );
}

function FloatingCopy({
  hand: { x, y },
  width,
  children,
}: {
  hand: Hand;
  width: number;
  children: ReactNode;
}) {
  const place = useAnimatedStyle(() => ({
    transform: [{ translateX: x.get() }, { translateY: y.get() }, { rotate: '-3deg' }],
  }));
  return (
    <Animated.View aria-hidden pointerEvents="none" style={[styles.cell, { width }, place]}>
      <IsCopyContext value>{children}</IsCopyContext>
    </Animated.View>
  );
}

const gliding: CSSTransitionProperties = { transitionProperty: 'transform', transitionDuration: glideTime };

const styles = StyleSheet.create({
  // The copy floats over what follows the grid, too.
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
