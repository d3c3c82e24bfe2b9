import { useState } from 'react';
import { placeOfHome } from '@/features/properties/names';
import { useShownHomeGroups } from '@/features/properties/useOfShownHome';
import { type Place, placeOfGroup, withoutSamples } from '@/state/places';
import { useSub } from '@/store';

export const defaultGroup = (groups: readonly Place[]): Place | undefined =>
  groups.find(({ name }) => name === 'Everything Else') ?? withoutSamples(groups)[0];

/** Where a new file goes: the user's choice, else what the opener names, else a group of the home, else the home. */
export function useFilePlace(named: Place | undefined) {
  const [chosen, choose] = useState<Place>();
  const home = useSub('shown-property');
  const ofHome = useShownHomeGroups()?.assetGroups;
  const groups = (ofHome ?? []).map(placeOfGroup).filter(({ name }) => name !== 'Examples');
  return {
    place: chosen ?? named ?? defaultGroup(groups) ?? (home ? placeOfHome(home) : undefined),
    /** What the user may choose from. */
    choices: named ? [] : groups,
    choose,
  };
}
