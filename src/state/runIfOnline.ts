/**
 * Runs `action` if the phone is online. Otherwise calls `offerRetry`. Each retry checks the connection again.
 */
export function runIfOnline(
  isOnline: () => boolean,
  offerRetry: (retry: () => void) => void,
  action: () => void,
): void {
  if (isOnline()) action();
  else offerRetry(() => runIfOnline(isOnline, offerRetry, action));
}
