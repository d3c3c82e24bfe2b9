import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

const watchReturn = (onReturn: () => void) => {
  const subscription = AppState.addEventListener('change', onReturn);
  return () => subscription.remove();
};

/**
 * When the phone's day began, in milliseconds. A component that judges dates by it is drawn again when the app
 * comes back on another day: "Tomorrow" is "Today" then.
 */
export const useToday = () => useSyncExternalStore(watchReturn, () => new Date().setHours(0, 0, 0, 0));
