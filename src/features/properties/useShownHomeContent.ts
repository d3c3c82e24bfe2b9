import { useAnswer } from '@/state/shared';
import { useSub } from '@/store';

/** An answer may still belong to the home that was selected before: these give only that of the one shown. */
function useIfShown<Home extends { id: string }>(home: Home | null | undefined): Home | undefined {
  const shown = useSub('shown-property');
  return home && home.id === shown?.id ? home : undefined;
}

/** The home with its `assetGroups` and `suggestedAssets`. */
export const useShownHomeWithGroups = () => useIfShown(useAnswer('asset-groups')?.data?.property);

/** The home with its own `contents`. */
export const useShownHomeWithFiles = () => useIfShown(useAnswer('property-content')?.data?.property);
