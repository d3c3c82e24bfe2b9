/** Moves an entry of the list to another position. The entries in between shift by one. */
export function movedTo<T>(list: readonly T[], entry: T, position: number): readonly T[] {
  if (!list.includes(entry)) return list;
  const others = list.filter(other => other !== entry);
  return [...others.slice(0, position), entry, ...others.slice(position)];
}

/**
 * Moves an entry directly behind the last of the `earlier` entries that are in the list. If none of them is
 * in the list, the entry moves to the front.
 */
export function movedBehind<T>(list: readonly T[], entry: T, earlier: readonly T[]): readonly T[] {
  const others = list.filter(other => other !== entry);
  const places = earlier.map(other => others.indexOf(other)).filter(place => place >= 0);
  return movedTo(list, entry, (places.at(-1) ?? -1) + 1);
}

/**
 * Sorts a list by the given order of keys. Entries whose key is not in `order` come last. No two entries may
 * have the same key, as one of them would be dropped.
 */
export const inOrder = <T, K>(list: readonly T[], keyOf: (entry: T) => K, order: readonly K[]): T[] => [
  ...order.flatMap(key => list.find(entry => keyOf(entry) === key) ?? []),
  ...list.filter(entry => !order.includes(keyOf(entry))),
];
