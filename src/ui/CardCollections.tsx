import { Fragment, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { labelProps } from './labelProps';
import { defaultTileWidth, isTablet, tabletGridItemSizing } from './theme';

interface CollectionProps<T> {
  collection: readonly T[];
  /** Shown after all other cards: usually a card for adding another entry. */
  lastCard?: ReactNode;
  accessibilityLabel?: string;
}

export interface CardListProps<T> extends CollectionProps<T> {
  card: (item: T, index: number) => ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Cards in a column. Renders all of them at once, so use it only for a few dozen. */
export const CardList = <T extends object>({
  collection,
  card,
  lastCard,
  style,
  accessibilityLabel,
}: CardListProps<T>) => (
  <View {...labelProps(accessibilityLabel)} style={[styles.list, style]}>
    {collection.map((item, index) => (
      <Fragment key={keyOf(item, index)}>{card(item, index)}</Fragment>
    ))}
    <View style={styles.lastOfList}>{lastCard}</View>
  </View>
);

/**
 * The position of a card in the grid. `width` and `style` are set only on tablets. The style makes the card
 * fill its cell.
 */
export interface GridCell {
  index: number;
  width?: number;
  style?: ViewStyle;
}

export interface CardGridProps<T> extends Omit<CollectionProps<T>, 'lastCard'> {
  /** Shown after all other cards. If it is a function, tablets pass it the width of the card. */
  lastCard?: ReactNode | ((cell: Pick<GridCell, 'width'>) => ReactNode);
  card: (item: T, cell: GridCell) => ReactNode;
  /** The page's padding to the left and right of the grid. Only tablets use it, to size the cards. */
  horizontalPadding?: number;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Set if this grid is only one row of a longer grid, which a list renders row by row. The value is the
   * index of the first card in this row. `useCardsPerRow` says how many cards fit in a row.
   */
  rowStartIndex?: number;
}

/**
 * Three cards in a row on phones, as many as fit on tablets. Renders all of them at once, so use it only for
 * a few dozen.
 */
export const CardGrid = <T extends object>(props: CardGridProps<T>) =>
  isTablet ? <TabletGrid {...props} /> : <PhoneGrid {...props} />;

function PhoneGrid<T extends object>({
  collection,
  card,
  lastCard,
  accessibilityLabel,
  containerStyle,
  rowStartIndex,
}: CardGridProps<T>) {
  const cells = collection.map((item, index) => (
    <Fragment key={keyOf(item, index)}>{card(item, { index: (rowStartIndex ?? 0) + index })}</Fragment>
  ));
  if (lastCard)
    cells.push(<Fragment key="last">{typeof lastCard === 'function' ? lastCard({}) : lastCard}</Fragment>);
  // Empty cells fill up the last row, to keep the columns aligned.
  while (cells.length % 3) cells.push(<View key={`empty-${cells.length}`} style={styles.empty} />);

  const rows = Array.from({ length: cells.length / 3 }, (_, row) => cells.slice(3 * row, 3 * row + 3));
  return (
    <View
      {...labelProps(accessibilityLabel)}
      style={[containerStyle, styles.grid, rowStartIndex !== undefined && styles.gridRow]}
    >
      {rows.map((row, index) => (
        <View
          key={index}
          {...labelProps(accessibilityLabel && `${accessibilityLabel}-${index}`)}
          style={styles.row}
        >
          {row}
        </View>
      ))}
    </View>
  );
}

function TabletGrid<T extends object>({
  collection,
  card,
  lastCard,
  horizontalPadding,
  accessibilityLabel,
  containerStyle,
  rowStartIndex,
}: CardGridProps<T>) {
  const windowWidth = useWindowDimensions().width;
  const { itemWidth, itemsPerRow } = tabletGridItemSizing(windowWidth, horizontalPadding);
  // Spread the cards so that the outer ones end at the edges of the page. One point stays unused, or rounding
  // could make a row wrap too early.
  const spare = windowWidth - 2 * (horizontalPadding ?? 0) + 2 * cellPadding - itemsPerRow * itemWidth - 1;
  const columnGap = Math.max(0, spare) / Math.max(1, itemsPerRow - 1);
  const width = itemWidth - 2 * cellPadding;
  const cell = { width: itemWidth, paddingHorizontal: cellPadding };
  return (
    <View
      {...labelProps(accessibilityLabel)}
      style={[
        containerStyle,
        styles.grid,
        { marginHorizontal: -cellPadding, columnGap },
        rowStartIndex !== undefined && styles.gridRow,
      ]}
    >
      {collection.map((item, index) => (
        <View key={keyOf(item, index)} style={cell}>
          {card(item, { index: (rowStartIndex ?? 0) + index, width, style: styles.fillsCell })}
        </View>
      ))}
      {lastCard && (
        <View style={[cell, styles.lastOfGrid]}>
          {typeof lastCard === 'function' ? lastCard({ width }) : lastCard}
        </View>
      )}
    </View>
  );
}

/** The padding on each side of a card on tablets, in points. */
const cellPadding = 5;

export function useCardsPerRow(horizontalPadding?: number): number {
  const { width } = useWindowDimensions();
  return isTablet ? tabletGridItemSizing(width, horizontalPadding).itemsPerRow : 3;
}

const keyOf = (item: object, index: number) => String(('id' in item && item.id) || index);

const styles = StyleSheet.create({
  list: { paddingVertical: 15 },
  lastOfList: { alignItems: 'flex-start' },
  grid: { paddingVertical: 15, flexDirection: 'row', flexWrap: 'wrap' },
  gridRow: { paddingVertical: 0 },
  row: { width: '100%', flexDirection: 'row', justifyContent: 'space-between' },
  empty: { width: defaultTileWidth },
  fillsCell: { width: 'auto', marginHorizontal: 0 },
  lastOfGrid: { alignItems: 'center' },
});
