import type { RequestFailure } from '@/backend';
import { dispatch, readSub } from '@/store';

type Failure = Pick<RequestFailure, 'kind' | 'problems' | 'reason' | 'mayHaveSucceeded'>;

/** What was not done, as far as anybody knows. Nothing where the backend's own words show already. */
function failureText(
  failureMessage: string,
  { kind, problems, reason = 'Please check your connection and try again.', mayHaveSucceeded }: Failure,
): string | undefined {
  if (kind === 'unsent' || problems.length > 0) return undefined;
  const uncertainty = mayHaveSucceeded ? ' It may still have gone through.' : '';
  return `${failureMessage} ${reason}${uncertainty}`;
}

/** For the `error` of a request: tells the user, and gives the message. */
export const showRequestFailure =
  (failureMessage: string) =>
  (failure: Failure): string | undefined => {
    const text = failureText(failureMessage, failure);
    if (text) dispatch(['modal', text]);
    return text;
  };

/** Tells the user when there is no connection to send a form over. One that has just changed is there. */
export function checkOnlineOrWarn(): boolean {
  const isOnline = readSub('online?') !== false;
  if (!isOnline) dispatch(['modal', 'message/offline']);
  return isOnline;
}
