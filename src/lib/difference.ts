import { isEqual } from './isEqual';

const isMap = (value: unknown): value is Record<string, unknown> =>
  value !== null && typeof value === 'object' && Object.getPrototypeOf(value) === Object.prototype;

/** Returns only the parts in which the two values differ. Objects are compared key by key. */
export function difference(before: unknown, after: unknown): { before?: unknown; after?: unknown } {
  if (isEqual(before, after)) return {};
  if (!isMap(before) || !isMap(after)) return { before, after };
  const parts = { before: {} as Record<string, unknown>, after: {} as Record<string, unknown> };
  for (const key of new Set([...Object.keys(before), ...Object.keys(after)])) {
    const part = difference(before[key], after[key]);
    if (part.before !== undefined) parts.before[key] = part.before;
    if (part.after !== undefined) parts.after[key] = part.after;
  }
  return {
    before: Object.keys(parts.before).length ? parts.before : undefined,
    after: Object.keys(parts.after).length ? parts.after : undefined,
  };
}
