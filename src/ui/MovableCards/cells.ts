import { isTablet, tabletGridItemSizing } from '../theme';

/** The equal cells in which the cards of a grid stand, row by row. */
export interface Cells {
  count: number;
  columns: number;
  width: number;
  height: number;
}
/** From the grid's upper left corner. */
export interface Point {
  x: number;
  y: number;
}

/** On each side of a card, and once more on each side of the grid. */
export const cardMargin = 6;
export const rowGap = 10;
/** Milliseconds that a card takes to another cell. */
export const glideTime = 100;

export function cellsFor(count: number, cardHeight: number, windowWidth: number): Cells {
  const { itemsPerRow: columns, itemWidth: width } = isTablet
    ? tabletGridItemSizing(windowWidth, cardMargin)
    : { itemsPerRow: 3, itemWidth: (windowWidth - 2 * cardMargin) / 3 };
  return { count, columns, width, height: cardHeight + rowGap };
}

export function cornerOf({ columns, width, height }: Cells, index: number): Point {
  'worklet';
  return { x: (index % columns) * width, y: Math.floor(index / columns) * height };
}

/** Undefined where no card stands. An edge between two cells belongs to the first. */
export function cellAt({ count, columns, width, height }: Cells, { x, y }: Point): number | undefined {
  'worklet';
  const column = Math.max(0, Math.ceil(x / width) - 1);
  const row = Math.max(0, Math.ceil(y / height) - 1);
  const index = row * columns + column;
  return x >= 0 && y >= 0 && column < columns && index < count ? index : undefined;
}
