import type { ReactNode } from 'react';
import type { Item } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { useCloseWhenDeleted } from '@/routes';
import { useLoaded } from '@/state/useLoaded';
import { dispatch } from '@/store';
import { Pending } from '@/ui';

/**
 * Loads the item that a screen is about, and renders the screen once the item is loaded. Closes the screen
 * when the item is deleted.
 */
export function WithItem({ uuid, children }: { uuid: Uuid; children: (item: Item) => ReactNode }) {
  const load = () => dispatch(['get-asset', { id: uuid }]);
  const { data, isLoading } = useLoaded(['asset', uuid], load);
  const item = useCloseWhenDeleted(data?.asset ?? undefined);
  return item ? children(item) : <Pending isLoading={isLoading} what="item" onRetry={load} />;
}
