import type { Item } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { latestAnswer } from '@/state/doubt';

/** Where what changes an item waits for its turn. */
export const lineOfItem = ({ uuid }: { uuid: Uuid }) => `item-${uuid}`;

/** The item as it is now, for a save that lays changes over it. */
export const latestItem = async (shown: Item): Promise<Item> =>
  (await latestAnswer(['asset', shown.uuid]))?.asset ?? shown;
