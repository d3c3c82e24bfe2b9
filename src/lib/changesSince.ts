import { isEqual } from './isEqual';

/**
 * The fields of `now` that differ in at least one of the `earlier` objects. Fields that only the earlier
 * objects have are undefined in the result.
 */
export function changesSince<T extends object>(now: T, earlier: readonly T[]): Partial<T> {
  const fields = Object.keys(Object.assign({}, ...earlier, now)) as (keyof T)[];
  const changed = fields.filter(field => earlier.some(other => !isEqual(now[field], other[field])));
  return Object.fromEntries(changed.map(field => [field, now[field]])) as Partial<T>;
}
