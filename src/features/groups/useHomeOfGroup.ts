import { useShownHomeWithGroups } from '@/features/properties/useShownHomeContent';
import type { Uuid } from '@/lib/ids';
import { useSurroundings } from '@/state/useSurroundings';
import { useSub } from '@/store';

/**
 * The home that a group belongs to, and all groups of that home. This may be another home than the one shown,
 * since the user can open any group from a search, a link or a message. `home` is undefined until it is
 * known.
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
