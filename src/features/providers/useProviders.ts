import type { Id, Uuid } from '@/lib/ids';
import { useLoaded } from '@/state/useLoaded';
import { dispatch, useSub } from '@/store';

/**
 * Loads the providers of a home each time a screen opens, as other members may have changed them. Without a
 * home, nothing is loaded. If the screen shows a single provider, pass the provider's id as `opened`.
 */
export function useProviders(requestedHome: Uuid | undefined, opened?: Id) {
  const home = useSub('home-id', requestedHome) && requestedHome;
  const load = () => {
    if (home) dispatch(['get-service-providers', { id: home, opened }]);
  };
  const { data, isLoading } = useLoaded(['service-providers', home ?? ''], load, { refetchOnOpen: true });
  return { providers: data?.property?.serviceProviders ?? undefined, isLoading, load };
}
