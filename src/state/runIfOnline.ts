/** Runs the action. Without a connection the user is asked instead, as often as they try again. */
export function runIfOnline(
  isOnline: () => boolean,
  offerRetry: (retry: () => void) => void,
  action: () => void,
): void {
  if (isOnline()) action();
  else offerRetry(() => runIfOnline(isOnline, offerRetry, action));
}
