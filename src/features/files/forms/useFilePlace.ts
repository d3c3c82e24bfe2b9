import { useState } from 'react';
import { placeOfHome } from '@/features/properties/names';
import { useHomeOfForm } from '@/features/properties/useHomeOfForm';
import { defaultGroup, type Place, placeOfGroup, withoutExampleGroup } from '@/state/places';
import { useSub } from '@/store';

/**
 * Decides where a new file goes: to the place that the previous screen named, else to the user's choice, else
 * to a default group of the home, else to the home itself. If that place turns out to be deleted, the user
 * has to choose a group. If the whole home was deleted, or is no longer shared with the user, the groups are
 * those of the home that is shown instead.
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
    /** The groups that the user can choose from. Empty if the previous screen has named the place. */
    choices: named ? [] : groups,
    choose,
    /** Call this when the place turns out to be deleted. Returns the advice for the user. */
    onPlaceDeleted(): string {
      setLost(true);
      choose(undefined);
      return 'Please choose another place.';
    },
  };
}
