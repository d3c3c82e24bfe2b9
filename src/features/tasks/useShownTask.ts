import { useEffect, useEffectEvent } from 'react';
import type { KnownTask } from '@/backend';
import { useCloseScreen, useIsScreenInFront } from '@/routes';
import { useSub } from '@/store';

/**
 * Returns the latest version of the task that a screen was opened with. The screen closes when the task is
 * deleted; if other screens cover it, it closes as soon as these have closed. With `closesWhenDeleted` false
 * it stays open.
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
