import { useAnswer } from '@/state/shared';
import { useSub } from '@/store';

/**
 * Returns the home only if it is the one that is shown. An answer may still belong to the home that was
 * selected before.
 */
function useIfShown<Home extends { id: string }>(home: Home | null | undefined): Home | undefined {
  const shown = useSub('shown-property');
  return home && home.id === shown?.id ? home : undefined;
}

/** The home that is shown, with its `assetGroups` and `suggestedAssets`. Undefined until they are loaded. */
export const useShownHomeWithGroups = () => useIfShown(useAnswer('asset-groups')?.data?.property);

/**
 * The home that is shown, with `contents`: the home's own files, without those of its groups and items.
 * Undefined until they are loaded.
 */
export const useShownHomeWithFiles = () => useIfShown(useAnswer('property-content')?.data?.property);
