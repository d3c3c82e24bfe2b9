import type { Item } from '@/backend';
import { certain } from '@/state/doubt';
import { answerIn } from '@/state/generic';
import { dispatch, getState } from '@/store';

/** The item as it is now, for a save that lays changes over it. It may come after all screens of the item have closed. */
export async function certainItem(shown: Item): Promise<Item> {
  const slot = answerIn(getState(), ['asset', shown.uuid]);
  if (slot?.isInDoubt && !slot.loading) dispatch(['get-asset', { id: shown.uuid }]);
  return (await certain(['asset', shown.uuid]))?.asset ?? shown;
}
