import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

const MINUTE_MS = 60_000;

const watchDay = (onChange: () => void) => {
  // A screen can stay on past midnight; while the app is away, timers stand still.
  const timer = setInterval(onChange, MINUTE_MS);
  const subscription = AppState.addEventListener('change', onChange);
  return () => {
    clearInterval(timer);
    subscription.remove();
  };
};

/**
 * When the phone's day began, in milliseconds. A component that judges dates by it is drawn again when the next day
 * has begun: "Tomorrow" is "Today" then.
 */
export const useToday = () => useSyncExternalStore(watchDay, () => new Date().setHours(0, 0, 0, 0));
