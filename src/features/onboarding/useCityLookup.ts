import { useRef, useState } from 'react';
import { type AnswerTo, runQuery } from '@/backend';
import { usePause } from '@/ui';

export type City = AnswerTo<'query/zip-lookup'>['lookupZipcode'][number];

/** The cities of a postal code. Only the answer to the latest question counts. */
export function useCityLookup() {
  const [cities, setCities] = useState<readonly City[]>([]);
  const [isLoading, setLoading] = useState(false);
  const round = useRef(0);

  const lookUp = async (zipcode: string) => {
    const own = ++round.current;
    setLoading(true);
    // A failed lookup only means that the city must be typed.
    const answer = await runQuery('query/zip-lookup', { zipcode }).catch(() => null);
    if (own !== round.current) return;
    setCities(answer?.lookupZipcode ?? []);
    setLoading(false);
  };
  const typing = usePause(1000, lookUp);
  const clear = () => {
    typing.cancel();
    round.current++;
    setCities([]);
    setLoading(false);
  };
  return { cities, isLoading, lookUp, lookUpAfterTyping: typing.later, clear };
}
