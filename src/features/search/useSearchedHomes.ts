import { useEffect, useEffectEvent, useRef } from 'react';
import { useIsScreenInFront } from '@/routes';
import { request } from '@/state/requests';
import { useAnswer } from '@/state/shared';
import { isAwaited } from '@/state/shown';
import { useFreshAnswer } from '@/state/useFreshAnswer';
import { dispatch, useSub } from '@/store';

/**
 * The home that is shown, or all of the user's. That can be many megabytes: each is loaded once for a visit, and again
 * only for what was added meanwhile.
 */
export function useSearchedHomes(isAll: boolean) {
  const id = useSub('shown-property')?.uuid;
  const ofOne = useAnswer('all-content-for-property');
  const ofAll = useAnswer('all-content-for-properties');
  const slot = isAll ? ofAll : ofOne;

  function load() {
    if (isAll) dispatch(request('query/all-content-for-properties', { key: 'all-content-for-properties' }));
    else if (id)
      dispatch(
        request('query/all-content-for-property', {
          key: 'all-content-for-property',
          variables: { id },
        }),
      );
  }
  const asked = useRef(new Set<string>());
  const loadOnce = useEffectEvent((scope: string) => {
    if (!asked.current.has(scope) || (slot?.error && !slot.loading)) load();
    asked.current.add(scope);
  });
  const scope = `${isAll ? 'all' : id} ${useSub('additions')}`;
  const isInFront = useIsScreenInFront();
  useEffect(() => {
    if (isInFront) loadOnce(scope);
  }, [isInFront, scope]);
  useFreshAnswer(isAll ? 'all-content-for-properties' : 'all-content-for-property', load);

  const one = ofOne?.data?.entity;
  const rights = ofAll?.data?.me?.propertyRights;
  // An earlier visit may have searched another home.
  const homes = isAll
    ? rights?.flatMap(({ property }) => property ?? [])
    : one && one.id === id
      ? [one]
      : undefined;
  return { homes, isLoading: isAwaited(slot), load };
}
