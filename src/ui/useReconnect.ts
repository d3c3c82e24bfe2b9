import { useEffect, useEffectEvent } from 'react';
import { onReconnect } from '@/device/network';

/** What has failed is tried again when the connection is back. */
export function useReconnect(hasFailed: boolean, tryAgain: () => void): void {
  const handle = useEffectEvent(tryAgain);
  useEffect(() => (hasFailed ? onReconnect(() => handle()) : undefined), [hasFailed]);
}
