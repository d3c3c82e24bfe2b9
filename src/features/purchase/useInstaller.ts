import { useProviders } from '@/features/providers/useProviders';
import type { Uuid } from '@/lib/ids';
import { useSurroundings } from '@/state/useSurroundings';
import type { PurchaseData } from './purchaseData';

/** Who installed an item, from the list of the item's own home, which need not be the selected one. */
export function useInstaller(item: Uuid, { installation }: PurchaseData) {
  const id = installation?.installer?.id;
  const home = useSurroundings(id ? item : undefined).home?.uuid;
  const { providers } = useProviders(id ? home : undefined);
  return {
    installer: providers?.find(provider => provider.id === id),
    /** Somebody is set, but the list that tells who is not there yet. */
    isLoading: !!id && !providers,
  };
}
