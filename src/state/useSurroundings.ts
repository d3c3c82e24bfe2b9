import { useEffect, useState } from 'react';
import type { Uuid } from '@/lib/ids';
import { dispatch, useSub } from '@/store';
import { useAnswer } from './generic';
import type { Surroundings } from './places';

const load = () => dispatch(['fetch-change-parent-screen-data']);

/**
 * Where a home, group or item lies. The outline of the homes may be older than it, or than its last move from another
 * phone: it is asked for again once where it does not know the place. Nothing stands in for a home that is not known.
 */
export function useSurroundings(place: Uuid | undefined) {
  const around: Partial<Surroundings> | undefined = useSub('surroundings', place);
  const slot = useAnswer('change-parent-screen-query');
  const [asked, setAsked] = useState<Uuid>();
  const isUnknown = place !== undefined && !around;
  useEffect(() => {
    if (!isUnknown) return;
    setAsked(place);
    load();
  }, [isUnknown, place]);
  return {
    ...around,
    isLoading: isUnknown && (asked !== place || (slot?.loading !== false && !slot?.isStalled)),
    load,
  };
}
