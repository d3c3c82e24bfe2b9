import { assetDisplayName } from '@/features/items/names';
import type { Place, Surroundings } from '@/state/places';
import { propertyDisplayName } from './names';

/** What a place is called in the outline of all homes, which follows every renaming. Empty where it lacks the place. */
export function currentNameOfPlace(
  kind: Place['kind'],
  { home, group, item }: Partial<Surroundings> = {},
): string {
  return { property: propertyDisplayName(home), group: group?.name ?? '', item: assetDisplayName(item) }[
    kind
  ];
}
