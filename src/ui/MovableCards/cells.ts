import { isTablet, tabletGridItemSizing } from '../theme';

/** The grid's cells, which all have the same size. Cards fill them row by row. */
export interface Cells {
  count: number;
  columns: number;
  width: number;
  height: number;
}
/** A position relative to the grid's upper left corner. */
export interface Point {
  x: number;
  y: number;
}

/** The margin on each side of a card, and again on each side of the grid. In points. */
export const cardMargin = 6;
export const rowGap = 10;
/** The time in which a card glides to another cell, in milliseconds. */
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

/**
 * Returns the index of the cell at a point, or undefined if there is no card. A point on the edge between two
 * cells belongs to the first.
 */
export function cellAt({ count, columns, width, height }: Cells, { x, y }: Point): number | undefined {
  'worklet';
  const column = Math.max(0, Math.ceil(x / width) - 1);
  const row = Math.max(0, Math.ceil(y / height) - 1);
  const index = row * columns + column;
  return x >= 0 && y >= 0 && column < columns && index < count ? index : undefined;
}
