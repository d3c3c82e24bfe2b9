import { RequestFailure } from '@/backend';
import { useCloseWhenDeleted } from '@/routes';
import type { QuerySlot } from '@/state';

/**
 * Closes the screen of an item or group when the record is deleted, like `useCloseWhenDeleted`. If the record
 * was deleted before this screen could load it, the load finds nothing. The screen then closes once `listed`,
 * the record's entry in the loaded lists, has disappeared, too.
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
