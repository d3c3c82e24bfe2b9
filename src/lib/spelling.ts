/** Convert names between camel case (`trackingId`) and hyphens (`tracking-id`). */
export const camelCase = (name: string) =>
  name.replace(/-+([a-z\d])/g, (_, letter: string) => letter.toUpperCase());
export const hyphenated = (name: string) => name.replace(/[A-Z]/g, letter => `-${letter.toLowerCase()}`);

/** The value with the keys of its maps renamed, at every depth. */
export function mapKeysDeep(value: unknown, rename: (key: string) => string): unknown {
  if (Array.isArray(value)) return value.map(v => mapKeysDeep(v, rename));
  if (value === null || typeof value !== 'object') return value;
  return Object.fromEntries(Object.entries(value).map(([k, v]) => [rename(k), mapKeysDeep(v, rename)]));
}
