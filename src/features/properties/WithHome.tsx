import { type ReactNode, useState } from 'react';
import type { ListedProperty } from '@/backend';
import type { Uuid } from '@/lib/ids';
import { useCloseWhenDeleted } from '@/routes';
import { useLoaded } from '@/state/useLoaded';
import { dispatch, useSub } from '@/store';
import { Pending, ScreenHeader } from '@/ui';

interface WithHomeProps {
  /** By default the home that the app shows when this screen opens. */
  uuid?: Uuid;
  /**
   * The title of the header that is shown while the home is loading. Only needed if `children` render their
   * own header.
   */
  title?: string;
  /**
   * Whether the screen closes when the home is deleted, or no longer shared with the user. True by default.
   * Pass false for a form that adds a new record: the user can add the record to another home instead (see
   * `useReplaceableHome`).
   */
  closesWhenDeleted?: boolean;
  children: (home: ListedProperty) => ReactNode;
}

/**
 * Renders a screen about one home. Takes the home from the list of homes, which is reloaded when the screen
 * opens. If the home disappears from the list, the screen closes.
 */
export function WithHome({ uuid, title, closesWhenDeleted, children }: WithHomeProps) {
  const shown = useSub('shown-property')?.uuid;
  // The home is chosen once: an open form must not switch to another home that is shown later.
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
