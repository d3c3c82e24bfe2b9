import { useEffect, useEffectEvent } from 'react';
import type { KnownTask } from '@/backend';
import { useCloseScreen, useIsScreenInFront } from '@/routes';
import { useSub } from '@/store';

/**
 * The task that a screen was opened with, as it is now. The screen closes when the task is deleted; one that lies
 * below others does so as soon as they have gone. With `closes` false it stays.
 */
export function useShownTask<T extends KnownTask | undefined>(
  opened: T,
  closesWhenDeleted = true,
): KnownTask | T {
  const shown = useSub('shown-task', opened?.uuid);
  const shouldClose = useIsScreenInFront() && closesWhenDeleted && shown?.isDeleted === true;
  const close = useEffectEvent(useCloseScreen());
  useEffect(() => {
    if (shouldClose) close();
  }, [shouldClose]);
  return shown ?? opened;
}
