import type { RequestFailure } from '@/backend';
import { dispatch, readSub } from '@/store';

type Failure = Pick<RequestFailure, 'kind' | 'problems' | 'reason' | 'mayBeDone'>;

/** What was not done, as far as anybody knows. Nothing where the backend's own words show already. */
function failureText(
  what: string,
  { kind, problems, reason = 'Please check your connection and try again.', mayBeDone }: Failure,
): string | undefined {
  if (kind === 'unsent' || problems.length > 0) return undefined;
  const doubt = mayBeDone ? ' It may still have gone through.' : '';
  return `${what} ${reason}${doubt}`;
}

/** For the `error` of a request: tells the user, and gives the message. */
export const tellFailure =
  (what: string) =>
  (failure: Failure): string | undefined => {
    const text = failureText(what, failure);
    if (text) dispatch(['modal', text]);
    return text;
  };

/** Tells the user when there is no connection to send a form over. One that has just changed is there. */
export function checkOnline(): boolean {
  const isOnline = readSub('online?') !== false;
  if (!isOnline) dispatch(['modal', 'message/offline']);
  return isOnline;
}
