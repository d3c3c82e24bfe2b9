/**
 * Cuts a long grid into rows, for a list that renders only those in view. The last row always has room for
 * the card that adds an entry. If all other rows are full, the last row contains only that card.
 */
export function gridRowsWithAddCard<T>(all: readonly T[], perRow: number) {
  const count = Math.floor(all.length / perRow) + 1;
  return Array.from({ length: count }, (_, row) => ({
    items: all.slice(row * perRow, (row + 1) * perRow),
    from: row * perRow,
    isLast: row === count - 1,
  }));
}
