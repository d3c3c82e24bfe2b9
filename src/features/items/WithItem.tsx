import type { ReactNode } from 'react';
import type { Item } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { useCloseWhenDeleted } from '@/routes';
import { useLoaded } from '@/state/useLoaded';
import { dispatch } from '@/store';
import { Pending } from '@/ui';

/**
 * For a screen whose route names an item: draws it once the item is there, loads it if need be, and closes when it is
 * gone.
 */
export function WithItem({ uuid, children }: { uuid: Uuid; children: (item: Item) => ReactNode }) {
  const load = () => dispatch(['get-asset', { id: uuid }]);
  const { data, isLoading } = useLoaded(['asset', uuid], load);
  const item = useCloseWhenDeleted(data?.asset ?? undefined);
  return item ? children(item) : <Pending isLoading={isLoading} what="item" onRetry={load} />;
}
