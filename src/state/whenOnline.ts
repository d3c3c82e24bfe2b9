/** Runs the action. Without a connection the user is asked instead, as often as they try again. */
export function whenOnline(
  isOnline: () => boolean,
  ask: (retry: () => void) => void,
  action: () => void,
): void {
  if (isOnline()) action();
  else ask(() => whenOnline(isOnline, ask, action));
}
