import { useEffect, useEffectEvent, useRef } from 'react';
import { useIsScreenInFront } from '@/routes';
import { request } from '@/state/requests';
import { useAnswer } from '@/state/shared';
import { isStillLoading } from '@/state/shownSlots';
import { useAutoRefetch } from '@/state/useAutoRefetch';
import { dispatch, useSub } from '@/store';

/**
 * Loads everything that can be searched, in the shown home or in all of the user's homes. This can be many
 * megabytes. So when the user returns to the search, the data is loaded again only after an error, or if an
 * item or provider was added.
 */
export function useHomesToSearch(isAll: boolean) {
  const id = useSub('shown-property')?.uuid;
  const singleHomeSlot = useAnswer('all-content-for-property');
  const allHomesSlot = useAnswer('all-content-for-properties');
  const slot = isAll ? allHomesSlot : singleHomeSlot;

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
  const requestedScopes = useRef(new Set<string>());
  const loadOnce = useEffectEvent((scope: string) => {
    if (!requestedScopes.current.has(scope) || (slot?.error && !slot.loading)) load();
    requestedScopes.current.add(scope);
  });
  const scope = `${isAll ? 'all' : id} ${useSub('additions')}`;
  const isInFront = useIsScreenInFront();
  useEffect(() => {
    if (isInFront) loadOnce(scope);
  }, [isInFront, scope]);
  useAutoRefetch(isAll ? 'all-content-for-properties' : 'all-content-for-property', load);

  const singleHome = singleHomeSlot?.data?.entity;
  const rights = allHomesSlot?.data?.me?.propertyRights;
  // Ignore an old answer about another home, which was shown before.
  const homes = isAll
    ? rights?.flatMap(({ property }) => property ?? [])
    : singleHome && singleHome.id === id
      ? [singleHome]
      : undefined;
  return { homes, isLoading: isStillLoading(slot), load };
}
