import { useProviders } from '@/features/providers/useProviders';
import type { Uuid } from '@/lib/ids';
import { useSurroundings } from '@/state/useSurroundings';
import type { PurchaseData } from './purchaseData';

/** Finds an item's installer among the providers of the item's home, which may not be the selected home. */
export function useInstaller(item: Uuid, { installation }: PurchaseData) {
  const id = installation?.installer?.id;
  const home = useSurroundings(id ? item : undefined).home?.uuid;
  const { providers } = useProviders(id ? home : undefined);
  return {
    installer: providers?.find(provider => provider.id === id),
    /** An installer is set, but the list of providers is not loaded yet. */
    isLoading: !!id && !providers,
  };
}
