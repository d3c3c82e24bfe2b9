import NetInfo from '@react-native-community/netinfo';
import { logger } from '@/lib/log';

const log = logger('abodely-mobile.device');

/** A change of the connection counts when it still holds after this time. */
export const SETTLING_MS = 2000;

let isConnected = true;
/** The device's last word, without any waiting. True before its first one. */
export const isNetworkOnline = () => isConnected;

const reconnectListeners = new Set<() => void>();
/** Calls back each time the connection is back and holds; returns how to stop that. */
export function onReconnect(callback: () => void): () => void {
  reconnectListeners.add(callback);
  return () => reconnectListeners.delete(callback);
}

/** null: the connection came back and is being confirmed. */
export type Online = boolean | null;

/** Takes the device's reports and calls `setOnline` for those that count. */
export function connectionListener(setOnline: (online: Online) => void): (connected: boolean) => void {
  let settling: ReturnType<typeof setTimeout> | undefined;

  return connected => {
    // Systems repeat themselves, also in the middle of a short drop.
    if (connected === isConnected) return;
    isConnected = connected;
    clearTimeout(settling);
    settling = setTimeout(() => {
      setOnline(connected);
      if (connected) for (const callback of [...reconnectListeners]) callback();
    }, SETTLING_MS);
    if (connected) setOnline(null);
  };
}

/** Watches the connection for the rest of the launch. `reachabilityUrl` answers when the backend does. */
export function watchNetwork(reachabilityUrl: string, setOnline: (online: Online) => void): void {
  const listener = connectionListener(setOnline);
  NetInfo.configure({ reachabilityUrl });
  NetInfo.addEventListener(state => {
    log.info('Network state changed:', state);
    // Until the device knows, it says null.
    if (state.isConnected !== null) listener(state.isConnected);
  });
}
