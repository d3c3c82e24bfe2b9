import type { Uuid } from '@/lib/ids';
import { useLoaded } from '@/state/useLoaded';
import { dispatch } from '@/store';

/** The providers of any of the user's homes, loaded where they are missing. Without a home it waits for one. */
export function useProviders(home: Uuid | undefined) {
  const load = () => {
    if (home) dispatch(['get-service-providers', { id: home }]);
  };
  const { data, isLoading } = useLoaded(['service-providers', home ?? ''], load);
  return { providers: data?.property?.serviceProviders ?? undefined, isLoading, load };
}
