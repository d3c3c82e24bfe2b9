import { useCallback, useSyncExternalStore } from 'react';
import type { Subs } from './index';
import { queryKey, store } from './store';
import type { QueryOf } from './types';

/** Reads a subscription; the component renders again only when its value changed. */
export function useSub<K extends keyof Subs>(...query: QueryOf<K>): ReturnType<Subs[K]> {
  const key = queryKey(query);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key stands for the query, whose array is new at each render
  const subscribe = useCallback(
    (onChange: () => void) => {
      const stop = store.subscribe(onChange);
      const release = store.retain(query as QueryOf<keyof Subs>, key);
      return () => {
        stop();
        release();
      };
    },
    [key],
  );
  const read = () => store.read<K>(query as QueryOf<K>, key);
  return useSyncExternalStore(subscribe, read, read);
}
