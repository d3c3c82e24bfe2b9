import { type AnswerTo, runQuery } from '@/backend';
import { normalizePostalCode } from '@/features/properties/addresses';
import { useSearchAsYouType } from '@/ui';

export type City = AnswerTo<'query/zip-lookup'>['lookupZipcode'][number];

const none: readonly City[] = [];

// If the lookup fails, the user can still type the city.
const citiesOf = (zipcode: string): Promise<readonly City[]> =>
  runQuery('query/zip-lookup', { zipcode: normalizePostalCode(zipcode) }).then(
    ({ lookupZipcode }) => lookupZipcode ?? none,
    () => none,
  );

/** Finds the cities of a postal code: `lookUp` at once, `lookUpAfterTyping` when the user pauses typing. */
export function usePostalCodeLookup() {
  const { results = none, isSearching, searchNow, searchAfterPause, clear } = useSearchAsYouType(citiesOf);
  return {
    cities: results,
    isLoading: isSearching,
    lookUp: searchNow,
    lookUpAfterTyping: searchAfterPause,
    clear,
  };
}
