/** The list with one of its entries at another place; those between shift by one. */
export function movedTo<T>(list: readonly T[], entry: T, position: number): readonly T[] {
  if (!list.includes(entry)) return list;
  const others = list.filter(other => other !== entry);
  return [...others.slice(0, position), entry, ...others.slice(position)];
}

/**
 * The list with one of its entries directly behind another one: the last of `earlier` that is still there, or at the
 * front.
 */
export function movedBehind<T>(list: readonly T[], entry: T, earlier: readonly T[]): readonly T[] {
  const left = earlier.filter(other => other !== entry && list.includes(other));
  const place = list.filter(other => other !== entry).indexOf(left.at(-1) as T) + 1;
  return movedTo(list, entry, place);
}

/** Sorts a list by an order of its keys. Entries that the order does not name follow the others. */
export const inOrder = <T, K>(list: readonly T[], keyOf: (entry: T) => K, order: readonly K[]): T[] => [
  ...order.flatMap(key => list.find(entry => keyOf(entry) === key) ?? []),
  ...list.filter(entry => !order.includes(keyOf(entry))),
];
