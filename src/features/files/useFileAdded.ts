import { useEffect, useEffectEvent, useState } from 'react';
import { useSub } from '@/store';
import type { FileAdded } from './events';

/** Tells a screen of each file that is added while it is open, such as by a form that lies over it. */
export function useFileAdded(onAdded: (added: FileAdded) => void): void {
  const last = useSub('last-file-added');
  const [earlier] = useState(last);
  const tell = useEffectEvent(onAdded);
  useEffect(() => {
    if (last && last !== earlier) tell(last);
  }, [last, earlier]);
}
