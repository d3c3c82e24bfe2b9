import { ServerError } from '@apollo/client/errors';
import { ApolloLink } from '@apollo/client/link';
import type { DocumentNode } from 'graphql';
import { firstValueFrom, from, timeout } from 'rxjs';
import { addCrashBreadcrumb } from '@/device/crash';
import { isNetworkOnline } from '@/device/network';
import { backendCallbacks } from './configure';
import { RequestFailure, signedOut } from './failure';
import { documentTextForLog } from './graphql';
import { graphqlHeaders } from './headers';
import { sessionNumber } from './session';
import { TIME_LIMIT_MS } from './timeLimit';
import { renewTokens, runningRenewal } from './tokens';

declare module '@apollo/client' {
  interface DefaultContext {
    /** Sends the request with this token instead of the signed-in user's. */
    authToken?: string;
    /** The document as the app wrote it; the client sends a copy with more fields. */
    document?: DocumentNode;
    /** In milliseconds. */
    timeLimit?: number;
  }
}

type Result = ApolloLink.Result;

export const operationText = (operation: ApolloLink.Operation) => {
  const { document } = operation.getContext();
  return document && documentTextForLog(document);
};

/**
 * Sends each request with the token of the signed-in user. If the token has expired, this gets a new token
 * and sends the request again. Other requests wait until the new token is there. If the user signs out in the
 * meantime, the request fails, because it must never be sent as the next user.
 */
export const sessionLink = new ApolloLink((operation, forward) => {
  const send = (authToken: string) => {
    addCrashBreadcrumb({
      message: 'Sending GraphQL API request (second middlewareLink)',
      category: 'GraphQL',
      data: { query: operationText(operation), variables: operation.variables },
    });
    operation.setContext({ headers: graphqlHeaders(authToken) });
    const { timeLimit = TIME_LIMIT_MS } = operation.getContext();
    return firstValueFrom(forward(operation).pipe(timeout(timeLimit)));
  };
  return from(sendInSession(send, operation.getContext().authToken));
});

async function sendInSession(
  send: (authToken: string) => Promise<Result>,
  givenToken: string | undefined,
): Promise<Result> {
  if (givenToken) return send(givenToken);
  const session = sessionNumber();
  const currentToken = () => {
    const { authToken } = backendCallbacks.credentials();
    if (!authToken || session !== sessionNumber()) throw signedOut();
    return authToken;
  };
  await runningRenewal();
  const token = currentToken();
  try {
    const result = await send(token);
    if (!isUnauthorizedResult(result) || !isNetworkOnline()) return result;
  } catch (error) {
    if (!isUnauthorizedError(error) || !isNetworkOnline()) throw error;
  }
  // Another request may have renewed the token since this one went out.
  if (token === backendCallbacks.credentials().authToken) {
    addCrashBreadcrumb({ message: 'Server returned 401. Resetting auth tokens.' });
    if ((await renewTokens()) === 'unanswered')
      throw new RequestFailure('unanswered', 'The session could not be renewed.');
  }
  return send(currentToken());
}

const isUnauthorizedError = (error: unknown) => ServerError.is(error) && error.statusCode === 401;
const isUnauthorizedResult = ({ errors }: Result) =>
  (errors?.[0] as { data?: { status?: number } } | undefined)?.data?.status === 401;
