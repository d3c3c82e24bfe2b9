import { useEffect, useEffectEvent } from 'react';
import { store } from '@/store';
import type { FileAdded } from './events';

/** Calls `onAdded` when files are added while this screen is open, for example by a form that covers it. */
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
