import type { RequestFailure } from '@/backend';
import { dispatch, readSub } from '@/store';

/**
 * For the `error` of a request: tells the user what was not done, as far as anybody knows. The backend's own words
 * show already.
 */
export const tellFailure =
  (what: string) =>
  ({
    kind,
    problems,
    reason = 'Please check your connection and try again.',
    mayBeDone,
  }: Pick<RequestFailure, 'kind' | 'problems' | 'reason' | 'mayBeDone'>): void => {
    if (kind === 'unsent' || problems.length > 0) return;
    const doubt = mayBeDone ? ' It may have gone through all the same.' : '';
    dispatch(['modal', `${what} ${reason}${doubt}`]);
  };

/** Tells the user when there is no connection to send a form over. */
export function checkOnline(): boolean {
  const isOnline = readSub('online?') === true;
  if (!isOnline) dispatch(['modal', 'message/offline']);
  return isOnline;
}
