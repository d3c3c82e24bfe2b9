/** Runs the action if the phone is online. If not, the user can retry, which checks the connection again. */
export function runIfOnline(
  isOnline: () => boolean,
  offerRetry: (retry: () => void) => void,
  action: () => void,
): void {
  if (isOnline()) action();
  else offerRetry(() => runIfOnline(isOnline, offerRetry, action));
}
