import type { RequestFailure } from '@/backend';
import { dispatch, readSub } from '@/store';

type Failure = Pick<RequestFailure, 'kind' | 'problems' | 'reason' | 'mayHaveSucceeded'>;

/**
 * The message for a failed request; undefined if nothing was sent, or if a dialog
 * already shows the backend's message.
 */
function failureText(
  failureMessage: string,
  { kind, problems, reason = 'Please check your connection and try again.', mayHaveSucceeded }: Failure,
): string | undefined {
  if (kind === 'unsent' || problems.length > 0) return undefined;
  const uncertainty = mayHaveSucceeded ? ' It may still have gone through.' : '';
  return `${failureMessage} ${reason}${uncertainty}`;
}

/** For the `error` option of a request: shows a message about the failure, and returns that message. */
export const showRequestFailure =
  (failureMessage: string) =>
  (failure: Failure): string | undefined => {
    const text = failureText(failureMessage, failure);
    if (text) dispatch(['modal', text]);
    return text;
  };

/**
 * Returns whether the phone is online, and shows a message if not. A connection that has only just come back
 * counts as online.
 */
export function checkOnlineOrWarn(): boolean {
  const isOnline = readSub('online?') !== false;
  if (!isOnline) dispatch(['modal', 'message/offline']);
  return isOnline;
}
