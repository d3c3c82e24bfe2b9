import { useEffect, useEffectEvent } from 'react';
import type { KnownTask } from '@/backend';
import { useCloseScreen, useIsScreenInFront } from '@/routes';
import { useSub } from '@/store';

/**
 * Returns the latest version of the task that a screen was opened with. If the task is deleted, the screen
 * closes as soon as no other screen covers it. If `closesWhenDeleted` is false, the screen stays open.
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
