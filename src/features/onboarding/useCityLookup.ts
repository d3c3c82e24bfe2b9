import { type AnswerTo, runQuery } from '@/backend';
import { spelledPostalCode } from '@/features/properties/addresses';
import { useTypedSearch } from '@/ui';

export type City = AnswerTo<'query/zip-lookup'>['lookupZipcode'][number];

const none: readonly City[] = [];

// A failed lookup only means that the city must be typed.
const citiesOf = (zipcode: string): Promise<readonly City[]> =>
  runQuery('query/zip-lookup', { zipcode: spelledPostalCode(zipcode) }).then(
    ({ lookupZipcode }) => lookupZipcode ?? none,
    () => none,
  );

/** The cities of a postal code. */
export function useCityLookup() {
  const { found = none, isSearching, find, findLater, clear } = useTypedSearch(citiesOf);
  return { cities: found, isLoading: isSearching, lookUp: find, lookUpAfterTyping: findLater, clear };
}
