import { isEqual } from './isEqual';

/** The fields of `now` that differ from at least one of `earlier`. Fields that `now` lacks are undefined. */
export function changesSince<T extends object>(now: T, earlier: readonly T[]): Partial<T> {
  const fields = Object.keys(Object.assign({}, ...earlier, now)) as (keyof T)[];
  const changed = fields.filter(field => earlier.some(other => !isEqual(now[field], other[field])));
  return Object.fromEntries(changed.map(field => [field, now[field]])) as Partial<T>;
}
