import type { Id, Uuid } from '@/lib/ids';
import { useLoaded } from '@/state/useLoaded';
import { dispatch, useSub } from '@/store';

/**
 * The providers of any of the user's homes, as others may have changed them. Without a home it waits for one. The screen
 * of a single one names it as `opened`.
 */
export function useProviders(requestedHome: Uuid | undefined, opened?: Id) {
  const home = useSub('home-id', requestedHome) && requestedHome;
  const load = () => {
    if (home) dispatch(['get-service-providers', { id: home, opened }]);
  };
  const { data, isLoading } = useLoaded(['service-providers', home ?? ''], load, { refetchOnOpen: true });
  return { providers: data?.property?.serviceProviders ?? undefined, isLoading, load };
}
