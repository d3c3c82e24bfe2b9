import { parseJsonOrNull } from '@/lib/text';
import { accountRequest, signInResultOf } from './accountRequests';
import { backendCallbacks } from './configure';
import { RequestFailure } from './failure';
import { type HttpAnswer, httpRequest } from './http';
import { sessionNumber } from './session';

type Renewal = 'renewed' | 'refused' | 'unanswered';

type Outcome = HttpAnswer | RequestFailure;

/**
 * Whether the backend itself has refused a sign-in or a token refresh. The answer may come from elsewhere,
 * such as the login page of a hotel network. Such an answer must not end the session: a user without an
 * account could never sign in again.
 */
function isRefused(outcome: Outcome): boolean {
  const answer = outcome instanceof RequestFailure ? outcome.answer : outcome;
  if (!answer) return false;
  const body = parseJsonOrNull(answer.body) as Partial<Record<string, unknown>> | null;
  // One edition's backend reports refusals with a 2xx status, and puts the real status into the body.
  const isDelivered = answer.status < 300;
  const code = isDelivered ? body?.status : body?.['status-code'];
  if (typeof code === 'number' && code !== 200) return code < 500 && code !== 429;
  if (isDelivered) return !!body?.message;
  return [400, 401, 403].includes(answer.status) && (body !== null || !answer.body.trim());
}

/** Whether the backend has clearly accepted or refused a sign-in. If not, the request must be sent again. */
export const isConclusiveSignInAnswer = (outcome: Outcome): boolean =>
  (!(outcome instanceof RequestFailure) && !!signInResultOf(outcome.body)) || isRefused(outcome);

let running: { session: number; renewal: Promise<Renewal> } | undefined;

/**
 * The token refresh that is running for the current user, if there is one. Other requests wait until it is
 * done. A refresh that began before a sign-out does not count.
 */
export const runningRenewal = () => (running?.session === sessionNumber() ? running.renewal : undefined);

/** Requests new tokens. Further calls in the meantime share the same request. */
export function renewTokens(): Promise<Renewal> {
  const shared = runningRenewal();
  if (shared) return shared;
  const session = sessionNumber();
  const renewal = renew().finally(() => {
    if (running?.session === session) running = undefined;
  });
  running = { session, renewal };
  return renewal;
}

async function renew(): Promise<Renewal> {
  const { refreshToken } = backendCallbacks.credentials();
  const outcome = await httpRequest(accountRequest('refresh-token', { 'refresh-token': refreshToken })).catch(
    (failure: RequestFailure) => failure,
  );
  if (backendCallbacks.credentials().refreshToken !== refreshToken) return 'refused';
  const result = outcome instanceof RequestFailure ? undefined : signInResultOf(outcome.body);
  if (result) {
    backendCallbacks.keepTokens(result);
    return 'renewed';
  }
  if (!isRefused(outcome)) return 'unanswered';
  backendCallbacks.endSession();
  return 'refused';
}
