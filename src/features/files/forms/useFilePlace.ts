import { useState } from 'react';
import { placeOfHome } from '@/features/properties/names';
import { useHomeOfForm } from '@/features/properties/useHomeOfForm';
import { defaultGroup, type Place, placeOfGroup, withoutExampleGroup } from '@/state/places';
import { useSub } from '@/store';

/**
 * Decides to which place a form adds new files:
 * - If the previous screen has set a place, the form uses it, and the user cannot change it.
 * - Otherwise the form uses the place that the user chooses.
 * - Until the user has chosen, it uses the home's default group or, if there is none, the home itself.
 *
 * If the place was deleted, the user has to choose a group of the same home. If the home was deleted as well,
 * the user has to choose a group of the home that the app shows now.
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
    /** The groups that the user can choose from. Empty if the previous screen has already set the place. */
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
