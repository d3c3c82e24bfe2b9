import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

const MINUTE_MS = 60_000;

const watchDay = (onChange: () => void) => {
  // A screen can stay open past midnight. Timers stop while the app is in the background, so also check when
  // the user returns.
  const timer = setInterval(onChange, MINUTE_MS);
  const subscription = AppState.addEventListener('change', onChange);
  return () => {
    clearInterval(timer);
    subscription.remove();
  };
};

/**
 * When today began on the phone's clock, in milliseconds. Components that use this render again when the next
 * day begins, so that "Tomorrow" becomes "Today".
 */
export const useToday = () => useSyncExternalStore(watchDay, () => new Date().setHours(0, 0, 0, 0));
