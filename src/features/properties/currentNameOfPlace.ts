import { assetDisplayName } from '@/features/items/names';
import type { Place, Surroundings } from '@/state/places';
import { propertyDisplayName } from './names';

/**
 * The current name of a place. It comes from the loaded homes, groups and items, which are updated after
 * every renaming. Empty if the place is not among them.
 */
export function currentNameOfPlace(
  kind: Place['kind'],
  { home, group, item }: Partial<Surroundings> = {},
): string {
  return { property: propertyDisplayName(home), group: group?.name ?? '', item: assetDisplayName(item) }[
    kind
  ];
}
