/**
 * Cuts a long grid into rows, for a list that draws only those in view. The last row has room for the card
 * that adds one; it may hold that card alone.
 */
export function gridRowsWithAddCard<T>(all: readonly T[], perRow: number) {
  const count = Math.floor(all.length / perRow) + 1;
  return Array.from({ length: count }, (_, row) => ({
    items: all.slice(row * perRow, (row + 1) * perRow),
    from: row * perRow,
    isLast: row === count - 1,
  }));
}
