import { useState } from 'react';

/**
 * Returns props for a `RefreshControl`. The spinner does not wait for the answer: it only confirms that
 * reloading has started.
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
