import { useState } from 'react';
import { placeOfHome } from '@/features/properties/names';
import { useShownHomeGroups } from '@/features/properties/useOfShownHome';
import { defaultGroup, type Place, placeOfGroup, withoutSamples } from '@/state/places';
import { useSub } from '@/store';

/** Where a new file goes: the user's choice, else what the opener names, else a group of the home, else the home. */
export function useFilePlace(named: Place | undefined) {
  const [chosen, choose] = useState<Place>();
  const home = useSub('shown-property');
  const ofHome = useShownHomeGroups()?.assetGroups;
  const groups = withoutSamples(ofHome).map(placeOfGroup);
  return {
    place: chosen ?? named ?? defaultGroup(groups) ?? (home ? placeOfHome(home) : undefined),
    /** What the user may choose from. */
    choices: named ? [] : groups,
    choose,
  };
}
