import { RequestFailure } from '@/backend';
import { useCloseWhenDeleted } from '@/routes';
import type { QuerySlot } from '@/state';

/**
 * `useCloseWhenDeleted` for an item or a group that its screen loads, and that a list names before. Somebody else may have
 * deleted it before it was opened here: then the screen closes when the list has dropped it too.
 */
export function useLoadedOrClose<T>(
  slot: QuerySlot | undefined,
  loaded: T | null | undefined,
  listed: unknown,
): T | undefined {
  const record = useCloseWhenDeleted(loaded ?? undefined);
  const isNotFound = slot?.error instanceof RequestFailure && slot.error.isNotFound;
  useCloseWhenDeleted(record ?? listed, isNotFound);
  return record;
}
