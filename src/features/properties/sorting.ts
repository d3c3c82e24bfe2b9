import { isEqual } from '@/lib/isEqual';
import { isFoundIn, upperCaseOrEmpty } from '@/lib/text';
import type { propertyDisplayName } from './names';

type SortableProperty = NonNullable<Parameters<typeof propertyDisplayName>[0]>;

const displayKey = ({ nickname, address }: SortableProperty) =>
  upperCaseOrEmpty(nickname || address?.street1 || address?.locality);

function filterPropertiesBySearch<P extends SortableProperty>(search: string, properties: readonly P[]): P[] {
  return properties.filter(({ nickname, address }) => {
    const { locality, street1, street2, region, postalCode } = address ?? {};
    return isFoundIn(search, nickname, locality, street1, street2, region, postalCode);
  });
}

/**
 * Returns the homes that match `search`, without duplicates. They are sorted by name, or by address if they
 * have no name. Upper and lower case are ignored, as names are shown in capitals.
 */
export function sortAndFilterProperties<P extends SortableProperty>(
  properties: readonly P[],
  search = '',
): P[] {
  const sorted = properties
    .filter((property, i) => properties.findIndex(other => isEqual(other, property)) === i)
    .sort((a, b) => {
      const [x, y] = [displayKey(a), displayKey(b)];
      return x < y ? -1 : x > y ? 1 : 0;
    });
  return search.trim() ? filterPropertiesBySearch(search, sorted) : sorted;
}
