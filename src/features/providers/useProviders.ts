import type { Uuid } from '@/lib/ids';
import { useLoaded } from '@/state/useLoaded';
import { dispatch, useSub } from '@/store';

/** The providers of any of the user's homes, as others may have changed them. Without a home it waits for one. */
export function useProviders(asked: Uuid | undefined) {
  const home = useSub('home-id', asked) && asked;
  const load = () => {
    if (home) dispatch(['get-service-providers', { id: home }]);
  };
  const { data, isLoading } = useLoaded(['service-providers', home ?? ''], load, { isAskedAnew: true });
  return { providers: data?.property?.serviceProviders ?? undefined, isLoading, load };
}
