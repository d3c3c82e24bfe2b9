import { RequestFailure } from '@/backend';
import { useCloseWhenDeleted } from '@/routes';
import type { QuerySlot } from '@/state';

/**
 * Closes the screen of an item or group when the record is deleted. Usually `loaded` disappears then. But if
 * the record was deleted before this screen could load it, the query finds nothing. In that case the screen
 * closes when the record disappears from the loaded lists, too (`listed`).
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
