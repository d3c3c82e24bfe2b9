import type { Item } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { fetchLatestAnswer } from '@/state/invalidation';

/** Where what changes an item waits for its turn. */
export const saveQueueOfItem = ({ uuid }: { uuid: Uuid }) => `item-${uuid}`;

/** The item as it is now, for a save that lays changes over it. */
export const fetchLatestItem = async (shown: Item): Promise<Item> =>
  (await fetchLatestAnswer(['asset', shown.uuid]))?.asset ?? shown;
