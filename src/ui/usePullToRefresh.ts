import { useState } from 'react';

/** For a `RefreshControl`. Nobody waits for the answer: the spinner shows that it was asked for. */
export function usePullToRefresh(reload: () => void, spinnerMs = 2000) {
  const [refreshing, setRefreshing] = useState(false);
  const onRefresh = () => {
    setRefreshing(true);
    reload();
    setTimeout(() => setRefreshing(false), spinnerMs);
  };
  return { refreshing, onRefresh };
}
