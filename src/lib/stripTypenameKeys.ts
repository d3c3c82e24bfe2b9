/** Removes the `__typename` fields of an answer, as the backend does not accept them in a mutation. */
export function stripTypenameKeys<T>(value: T): T {
  if (Array.isArray(value)) return value.map(stripTypenameKeys) as T;
  if (value === null || typeof value !== 'object') return value;
  const fields = Object.entries(value).filter(([key]) => key !== '__typename');
  return Object.fromEntries(fields.map(([key, field]) => [key, stripTypenameKeys(field)])) as T;
}
