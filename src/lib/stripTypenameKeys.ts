/** Plain data as the backend takes it back: an answer also names the type of each of its parts. */
export function stripTypenameKeys<T>(value: T): T {
  if (Array.isArray(value)) return value.map(stripTypenameKeys) as T;
  if (value === null || typeof value !== 'object') return value;
  const fields = Object.entries(value).filter(([key]) => key !== '__typename');
  return Object.fromEntries(fields.map(([key, field]) => [key, stripTypenameKeys(field)])) as T;
}
