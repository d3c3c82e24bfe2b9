import type { ReactNode } from 'react';
import type { ServiceProvider } from '@/backend';
import type { Id, Uuid } from '@/lib/ids';
import { useCloseWhenDeleted } from '@/routes';
import { useSub } from '@/store';
import { Pending, ScreenHeader } from '@/ui';
import { useProviders } from './useProviders';

interface WithProviderProps {
  home: Uuid | undefined;
  id: Id;
  /**
   * The title of the header that is shown while the provider is loading. Only needed if `children` render
   * their own header.
   */
  title?: string;
  children: (provider: ServiceProvider) => ReactNode;
}

/**
 * Renders a screen about one service provider. First reloads the list of the provider's home. The screen
 * closes if the provider was deleted.
 */
export function WithProvider({ home, id, title, children }: WithProviderProps) {
  const { providers, isLoading, load } = useProviders(home, id);
  const provider = useCloseWhenDeleted(providers?.find(listed => listed.id === id));
  // The search results may still contain a provider that was already deleted, and the user can open it there.
  // The home's list then never contains this provider. So the screen also closes when the provider disappears
  // from the search results.
  const known = useSub('known-provider', home, id);
  useCloseWhenDeleted(provider ?? known);
  if (provider) return children(provider);
  return (
    <>
      {title !== undefined && <ScreenHeader title={title} />}
      <Pending isLoading={isLoading} what="service provider" onRetry={load} />
    </>
  );
}
