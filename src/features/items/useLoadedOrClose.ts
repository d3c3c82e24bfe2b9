import { RequestFailure } from '@/backend';
import { useCloseWhenDeleted } from '@/routes';
import type { QuerySlot } from '@/state';

/**
 * Closes the screen of an item or group when the record is deleted, which means that `loaded` becomes
 * undefined. If the record was deleted before this screen could load it, the backend answers that there is no
 * such record. The screen then closes when the record disappears from the loaded lists (`listed`).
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
