import { useState } from 'react';
import { placeOfHome } from '@/features/properties/names';
import { useHomeOfForm } from '@/features/properties/useHomeOfForm';
import { defaultGroup, type Place, placeOfGroup, withoutExampleGroup } from '@/state/places';
import { useSub } from '@/store';

/**
 * Where a new file goes: what the opener names, else the user's choice, else a group of the home, else the home. Once
 * that has gone, only the user's choice counts, among the groups of the home that is left.
 */
export function useFilePlace(opened: Place | undefined, chosenBefore: Place | undefined) {
  const [isLost, setLost] = useState(false);
  const [chosen, choose] = useState(chosenBefore);
  const home = useHomeOfForm(opened?.uuid);
  const shown = useSub('shown-property');
  const isHomeThere = useSub('surroundings', home?.uuid) !== undefined;
  const groupsOfHome = useSub('groups-of-home', isLost && !isHomeThere ? shown?.id : home?.id);
  const groups = withoutExampleGroup(groupsOfHome).map(({ uuid, name }) => placeOfGroup({ id: uuid, name }));
  const named = isLost ? undefined : opened;
  const usual = isLost ? undefined : (defaultGroup(groups) ?? (home ? placeOfHome(home) : undefined));
  return {
    home,
    place: named ?? chosen ?? usual,
    /** What the user may choose from. */
    choices: named ? [] : groups,
    choose,
    /** The place has gone. What the user is to do is told. */
    onPlaceDeleted(): string {
      setLost(true);
      choose(undefined);
      return 'Please choose another place.';
    },
  };
}
