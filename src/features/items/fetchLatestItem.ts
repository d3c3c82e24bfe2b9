import type { Item } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { fetchLatestAnswer } from '@/state/invalidation';

/** The name of the queue in which all saves of an item run one after the other. */
export const saveQueueOfItem = ({ uuid }: { uuid: Uuid }) => `item-${uuid}`;

/** Fetches the item's latest version, for a save that applies changes to it. */
export const fetchLatestItem = async (shown: Item): Promise<Item> =>
  (await fetchLatestAnswer(['asset', shown.uuid]))?.asset ?? shown;
