import { RequestFailure } from '@/backend';
import { useUntilGone } from '@/routes';
import type { QuerySlot } from '@/state';

/**
 * `useUntilGone` for an item or a group that its screen loads, and that a list names before. Somebody else may have
 * deleted it before it was opened here: then the screen closes when the list has dropped it too.
 */
export function useLoadedUntilGone<T>(
  slot: QuerySlot | undefined,
  loaded: T | null | undefined,
  listed: unknown,
): T | undefined {
  const record = useUntilGone(loaded ?? undefined);
  const isFoundGone = slot?.error instanceof RequestFailure && slot.error.isNotFound;
  useUntilGone(record ?? listed, isFoundGone);
  return record;
}
