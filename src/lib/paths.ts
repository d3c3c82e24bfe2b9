export type Path = readonly (string | number)[];

/** The value at a path of plain maps; undefined where a level is missing. */
export function valueAt(root: unknown, path: Path): unknown {
  let value = root;
  for (const key of path) {
    if (value === null || typeof value !== 'object') return undefined;
    value = (value as Record<string | number, unknown>)[key];
  }
  return value;
}

/** Sets the value at a path in place; missing levels become maps. */
export function setAt(root: object, path: Path, value: unknown): void {
  const last = path[path.length - 1];
  if (last === undefined) return;
  let level = root as Record<string | number, unknown>;
  for (const key of path.slice(0, -1)) {
    if (level[key] === null || level[key] === undefined) level[key] = {};
    level = level[key] as Record<string | number, unknown>;
  }
  level[last] = value;
}
