import { isEqual } from './isEqual';

/** The fields of `now` that differ from any of these earlier versions. One that it lacks by now is undefined. */
export function changesSince<T extends object>(now: T, earlier: readonly T[]): Partial<T> {
  const fields = Object.keys(Object.assign({}, ...earlier, now)) as (keyof T)[];
  const changed = fields.filter(field => earlier.some(other => !isEqual(now[field], other[field])));
  return Object.fromEntries(changed.map(field => [field, now[field]])) as Partial<T>;
}
