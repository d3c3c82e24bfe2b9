import { type ReactNode, useState } from 'react';
import type { ListedProperty } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { useCloseWhenDeleted } from '@/routes';
import { useLoaded } from '@/state/useLoaded';
import { dispatch, useSub } from '@/store';
import { Pending, ScreenHeader } from '@/ui';

interface WithHomeProps {
  /** Left out: the home that is shown when the screen opens. */
  uuid?: Uuid;
  /** For a screen that draws its own header: stands above the wait. */
  title?: string;
  /** false: for something new. The home can go while that is being entered, see `useReplaceableHome`. */
  closesWhenDeleted?: boolean;
  children: (home: ListedProperty) => ReactNode;
}

/**
 * For a screen whose route names a home: draws it as the list has it, which is asked for anew, and closes when it
 * leaves the list.
 */
export function WithHome({ uuid, title, closesWhenDeleted, children }: WithHomeProps) {
  const shown = useSub('shown-property')?.uuid;
  // A form must not pass to the home that is shown next.
  const [homeUuid, setHomeUuid] = useState(uuid ?? shown);
  if (!homeUuid && shown) setHomeUuid(shown);

  const load = () => dispatch(['get-properties']);
  const { isLoading } = useLoaded('properties', load, { refetchOnOpen: true });
  const listed = useSub('all-properties').find(({ uuid }) => uuid === homeUuid);
  const home = useCloseWhenDeleted(listed, closesWhenDeleted);
  if (home) return children(home);
  return (
    <>
      {title !== undefined && <ScreenHeader title={title} />}
      <Pending isLoading={isLoading || !homeUuid} what="property" onRetry={load} />
    </>
  );
}
