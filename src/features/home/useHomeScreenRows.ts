import { useMemo } from 'react';
import { offers } from '@/config';
import type { SectionKey } from '@/features/files/sectionRows';
import { useShownHomeWithFiles, useShownHomeWithGroups } from '@/features/properties/useShownHomeContent';
import { useFlag } from '@/state/shared';
import { useSub } from '@/store';
import { useCardsPerRow } from '@/ui';
import { type HomeScreenRow, homeScreenRows } from './rows';

declare module '@/state' {
  interface Flags {
    /**
     * True if a section is not in its initial state: the suggested items are open at first, all other
     * sections are closed.
     */
    propertyFiles: Partial<Record<SectionKey | 'suggested-items', boolean>>;
  }
}

/** The contents of the selected home, as rows for the home screen's list. */
export function useHomeScreenRows(): HomeScreenRow[] {
  const home = useSub('shown-property');
  const selected = useSub('selected-property');
  const property = useShownHomeWithGroups();
  const isNotLoaded = useSub('property-not-loaded?');
  const files = useShownHomeWithFiles()?.contents;
  const openSections = useFlag('propertyFiles');
  const hasNoSuggestions = useSub('has-no-suggested-items?', home?.id);
  const cardsPerRow = useCardsPerRow(15);

  const expectsSuggestions = !property && !hasNoSuggestions;
  const tasks = selected?.id === home?.id ? selected?.tasks : undefined;

  return useMemo(
    () =>
      homeScreenRows(
        {
          groups: property?.assetGroups ?? undefined,
          isNotLoaded,
          suggestedItems: expectsSuggestions ? undefined : (property?.suggestedAssets ?? []),
          tasks: offers.maintenanceTasks ? (tasks ?? []) : undefined,
          files: files ?? [],
          openSections: openSections ?? {},
        },
        cardsPerRow,
      ),
    [property, expectsSuggestions, isNotLoaded, tasks, files, openSections, cardsPerRow],
  );
}
