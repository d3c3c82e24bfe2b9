/** The list with one of its entries at another place; those between shift by one. */
export function movedTo<T>(list: readonly T[], entry: T, position: number): readonly T[] {
  if (!list.includes(entry)) return list;
  const others = list.filter(other => other !== entry);
  return [...others.slice(0, position), entry, ...others.slice(position)];
}

/** The list with one of its entries directly behind the last of `earlier` that it holds; without one, at the front. */
export function movedBehind<T>(list: readonly T[], entry: T, earlier: readonly T[]): readonly T[] {
  const others = list.filter(other => other !== entry);
  const places = earlier.map(other => others.indexOf(other)).filter(place => place >= 0);
  return movedTo(list, entry, (places.at(-1) ?? -1) + 1);
}

/** Sorts a list by an order of its keys. Entries that the order does not name follow the others. */
export const inOrder = <T, K>(list: readonly T[], keyOf: (entry: T) => K, order: readonly K[]): T[] => [
  ...order.flatMap(key => list.find(entry => keyOf(entry) === key) ?? []),
  ...list.filter(entry => !order.includes(keyOf(entry))),
];
