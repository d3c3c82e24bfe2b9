import { useEffect, useEffectEvent } from 'react';
import { store } from '@/store';
import type { FileAdded } from './events';

/** Tells a screen of each file that is added while it is open, such as by a form that lies over it. */
export function useFileAdded(onAdded: (added: FileAdded) => void): void {
  const reportFile = useEffectEvent(onAdded);
  useEffect(
    () =>
      store.watchEvents(([event, added]) => {
        if (event === 'file-added') reportFile(added as FileAdded);
      }),
    [],
  );
}
