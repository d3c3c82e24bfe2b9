import { type AnswerTo, runQuery } from '@/backend';
import { normalizePostalCode } from '@/features/properties/addresses';
import { useSearchAsYouType } from '@/ui';

export type City = AnswerTo<'query/zip-lookup'>['lookupZipcode'][number];

const none: readonly City[] = [];

// A failed lookup only means that the city must be typed.
const citiesOf = (zipcode: string): Promise<readonly City[]> =>
  runQuery('query/zip-lookup', { zipcode: normalizePostalCode(zipcode) }).then(
    ({ lookupZipcode }) => lookupZipcode ?? none,
    () => none,
  );

/** The cities of a postal code. */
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
