import { useEffect, useEffectEvent } from 'react';
import { onReconnect } from '@/device/network';

/** If something has failed, calls `retry` when the connection is back. */
export function useRetryOnReconnect(hasFailed: boolean, retry: () => void): void {
  const handle = useEffectEvent(retry);
  useEffect(() => (hasFailed ? onReconnect(() => handle()) : undefined), [hasFailed]);
}
