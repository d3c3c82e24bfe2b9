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
  /** For a screen that draws its own header: stands above the wait. */
  title?: string;
  children: (provider: ServiceProvider) => ReactNode;
}

/** For a screen whose route names a provider: draws it as its home's list has it now, and closes when it is gone. */
export function WithProvider({ home, id, title, children }: WithProviderProps) {
  const { providers, isLoading, load } = useProviders(home, id);
  const provider = useCloseWhenDeleted(providers?.find(listed => listed.id === id));
  // The search may have led to one that is gone.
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
