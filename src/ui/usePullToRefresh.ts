import { useState } from 'react';

/**
 * Returns props for a `RefreshControl`. The spinner only confirms that reloading has started. It disappears
 * after `spinnerMs`, even if the data has not arrived yet.
 */
export function usePullToRefresh(reload: () => void, spinnerMs = 2000) {
  const [refreshing, setRefreshing] = useState(false);
  const onRefresh = () => {
    setRefreshing(true);
    reload();
    setTimeout(() => setRefreshing(false), spinnerMs);
  };
  return { refreshing, onRefresh };
}
