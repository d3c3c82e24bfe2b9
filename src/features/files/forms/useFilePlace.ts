import { useState } from 'react';
import { placeOfHome } from '@/features/properties/names';
import { useShownHomeGroups } from '@/features/properties/useOfShownHome';
import { defaultGroup, type Place, placeOfGroup, withoutSamples } from '@/state/places';
import { useSub } from '@/store';

/** Where a new file goes: what the opener names, else the user's choice, else a group of the home, else the home. */
export function useFilePlace(named: Place | undefined, chosenBefore: Place | undefined) {
  const [chosen, choose] = useState(chosenBefore);
  const home = useSub('shown-property');
  const ofHome = useShownHomeGroups()?.assetGroups;
  const groups = withoutSamples(ofHome).map(placeOfGroup);
  return {
    place: named ?? chosen ?? defaultGroup(groups) ?? (home ? placeOfHome(home) : undefined),
    /** What the user may choose from. */
    choices: named ? [] : groups,
    choose,
  };
}
