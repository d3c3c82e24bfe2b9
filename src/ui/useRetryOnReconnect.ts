import { useEffect, useEffectEvent } from 'react';
import { onReconnect } from '@/device/network';

/** What has failed is tried again when the connection is back. */
export function useRetryOnReconnect(hasFailed: boolean, retry: () => void): void {
  const handle = useEffectEvent(retry);
  useEffect(() => (hasFailed ? onReconnect(() => handle()) : undefined), [hasFailed]);
}
