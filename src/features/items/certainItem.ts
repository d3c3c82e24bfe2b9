import type { Item } from '@/backend';
import { certain } from '@/state/doubt';

/** The item as it is now, for a save that lays changes over it. */
export const certainItem = async (shown: Item): Promise<Item> =>
  (await certain(['asset', shown.uuid]))?.asset ?? shown;
