import NetInfo from '@react-native-community/netinfo';
import { logger } from '@/lib/log';

const log = logger('abodely-mobile.device');

/** A change of the connection is only reported if it lasts this long. */
export const SETTLING_MS = 2000;

let isConnected = true;
/** The device's latest report, not debounced. True until the first report. */
export const isNetworkOnline = () => isConnected;

const reconnectListeners = new Set<() => void>();
/**
 * Calls back when the connection has returned and has lasted for `SETTLING_MS`. Returns a function that
 * unsubscribes.
 */
export function onReconnect(callback: () => void): () => void {
  reconnectListeners.add(callback);
  return () => reconnectListeners.delete(callback);
}

/** null: the connection has just returned, and may not last. */
export type Online = boolean | null;

/**
 * Returns a listener for the device's reports, which calls `setOnline`:
 * - When the connection returns: with null at once, and with true after `SETTLING_MS`.
 * - When the connection is lost: with false after `SETTLING_MS`.
 * - When the connection changes again before that: the delayed call is cancelled.
 */
export function connectionListener(setOnline: (online: Online) => void): (connected: boolean) => void {
  let settling: ReturnType<typeof setTimeout> | undefined;

  return connected => {
    // Systems may repeat a report, also during a short drop. A repetition must not restart the timer.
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

/**
 * Watches the connection until the app ends. The library also sends test requests to `reachabilityUrl`, but
 * their result only appears in the log.
 */
export function watchNetwork(reachabilityUrl: string, setOnline: (online: Online) => void): void {
  const listener = connectionListener(setOnline);
  NetInfo.configure({ reachabilityUrl });
  NetInfo.addEventListener(state => {
    log.info('Network state changed:', state);
    // Null until the device knows whether it is connected.
    if (state.isConnected !== null) listener(state.isConnected);
  });
}
