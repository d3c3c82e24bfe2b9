import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

const watchReturn = (onReturn: () => void) => {
  const subscription = AppState.addEventListener('change', onReturn);
  return () => subscription.remove();
};

/** Draws a component again when the app comes back on another day: "Tomorrow" is "Today" then. */
export const useToday = () => useSyncExternalStore(watchReturn, () => new Date().toDateString());
