/** The JSON calls for signing in and managing an account. */
import { configValue } from '@/config';
import { anonymousId } from '@/device/marketing';
import { parseJsonOrNull } from '@/lib/text';
import { backendCallbacks, type SignInResult } from './configure';
import { genericErrorText, RequestFailure } from './failure';
import { clientHeaders } from './headers';
import { type HttpRequest, httpRequest } from './http';

interface Login {
  email: string;
  password: string;
}

/** A call to one of the endpoints below "/api/v1/auth/". */
export const accountRequest = (
  path: string,
  body: Record<string, string | null | undefined>,
  headers: Record<string, string> = {},
): HttpRequest => ({
  url: `${configValue('api-url')}/api/v1/auth/${path}`,
  method: path === 'account' ? 'PUT' : 'POST',
  headers: { 'Content-Type': 'application/json', Accept: 'application/json', ...headers },
  body: JSON.stringify(body),
});

/** The tokens and user in the answer to a sign-in, sign-up or token refresh; undefined after a refusal. */
export const signInResultOf = (body: string): SignInResult | undefined => {
  const answer = parseJsonOrNull(body) as { result?: SignInResult } | null;
  return answer?.result?.['auth-token'] ? answer.result : undefined;
};

/** Rejects an answer that is not JSON: it comes from elsewhere, such as a hotel network's login page. */
async function signInRequest(request: HttpRequest) {
  const answer = await httpRequest(request);
  if (parseJsonOrNull(answer.body) !== null) return answer;
  throw new RequestFailure('failed', genericErrorText, { status: answer.status });
}

export const requestLogin = ({ email, password }: Login) =>
  signInRequest(accountRequest('login', { email, password }, clientHeaders()));

/**
 * Users can start without an account. If they create one later, the request contains their current token, so
 * that the new account takes over their home.
 */
export function createAccount({ email, password }: Login) {
  const { authToken } = backendCallbacks.credentials();
  return signInRequest(
    accountRequest(
      'account',
      { email, password, 'tracking-id': anonymousId },
      { ...clientHeaders(), ...(authToken && { authorization: `Bearer ${authToken}` }) },
    ),
  ).catch((failure: RequestFailure) => {
    failure.mayHaveSucceeded = failure.isNoAnswer;
    throw failure;
  });
}

/** Requests new tokens. The answer also contains the user, like the answer to a sign-in. */
export const requestSessionRefresh = () =>
  signInRequest(
    accountRequest('refresh-token', { 'refresh-token': backendCallbacks.credentials().refreshToken }),
  );

export const requestPasswordReset = (email: string) =>
  httpRequest(accountRequest('account/resetPassword/request', { email }, clientHeaders()));

export const resendVerificationEmail = (email: string) =>
  httpRequest(accountRequest('account/resendVerificationEmail', { email }, clientHeaders()));
