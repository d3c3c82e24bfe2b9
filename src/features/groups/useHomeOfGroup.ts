import { useShownHomeWithGroups } from '@/features/properties/useShownHomeContent';
import type { Uuid } from '@/lib/ids';
import { useSurroundings } from '@/state/useSurroundings';
import { useSub } from '@/store';

/**
 * The home that a group lies in, with the group's neighbours. A search, a link or a message opens groups of other homes
 * than the one that is shown. Without a `home` while it is being found out.
 */
export function useHomeOfGroup(group: Uuid) {
  const shown = useSub('shown-property');
  const neighbours = useShownHomeWithGroups()?.assetGroups;
  const isOfShown = neighbours?.some(({ id }) => id === group) === true;
  const { home } = useSurroundings(isOfShown ? undefined : group);
  const others = useSub('groups-of-home', home?.id);
  return isOfShown
    ? { home: shown ?? undefined, groups: neighbours, isOfShown }
    : { home, groups: others?.map(({ uuid, name }) => ({ id: uuid, name })) ?? [], isOfShown };
}
