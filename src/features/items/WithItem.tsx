import type { ReactNode } from 'react';
import type { Item } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { useLoaded } from '@/state/useLoaded';
import { dispatch } from '@/store';
import { Pending } from '@/ui';

/** For a screen whose route names an item: draws it once the item is there, and loads it if need be. */
export function WithItem({ uuid, children }: { uuid: Uuid; children: (item: Item) => ReactNode }) {
  const load = () => dispatch(['get-asset', { id: uuid }]);
  const { data, isLoading } = useLoaded(['asset', uuid], load);
  return data?.asset ? children(data.asset) : <Pending isLoading={isLoading} what="item" onRetry={load} />;
}
