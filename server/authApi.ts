/*
 * Answers the HTTP requests around accounts: signing in, refreshing a session, registering, and
 * following the links in e-mails. answerAuth finds an endpoint by method and path, reads the JSON
 * body, runs the endpoint in a database transaction and writes the answer only after that.
 * answerEmailLink does the same for the pages behind the links. Both return false without writing
 * a response when the path is not theirs, so that the caller can try its next handler. A Refusal
 * is not caught here but passes on to the caller.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import {
  accountByEmail,
  accountOfToken,
  normalizeEmail,
  refreshSession,
  register,
  resetPassword,
  type SignInProblem,
  sendPasswordReset,
  sendVerification,
  signIn,
  startSession,
  verifyEmail,
} from './accounts';
import { answerJson, answerPage, bearerToken, readBody, readJson } from './http';
import { Refusal } from './refusal';
import { settings } from './settings';
import { database } from './store';
import { refreshIsRefused } from './switches';

const isRendo = settings.edition === 'rendo';

type Answer = { status?: number; body: unknown };
type Endpoint = (body: Record<string, unknown>, request: IncomingMessage) => Answer;

const refused = (status: number, message: string): Answer => ({
  status,
  body: { 'status-code': status, message },
});

/**
 * The Rendo app expects refusals with HTTP status 200, and reads the reason from `status` in the body. The
 * Abodely app expects an HTTP error status.
 */
const problems: Record<SignInProblem, { rendo: Answer; abodely: Answer }> = {
  wrong: {
    rendo: { body: { status: -3 } },
    abodely: refused(401, 'Email or password incorrect.'),
  },
  unverified: {
    rendo: { body: { status: -4 } },
    abodely: refused(403, 'Please confirm your email address first.'),
  },
  blocked: {
    rendo: { body: { status: 401, description: 'Too many attempts. Please try again in five minutes.' } },
    abodely: refused(429, 'Too many attempts. Please try again in five minutes.'),
  },
};

const signedIn = (result: unknown): Answer => ({ body: { status: 200, result } });

const endpoints: Record<string, Endpoint> = {
  'POST /api/v1/auth/login': ({ email, password }) => {
    // A string is the name of a problem, anything else is the account. For example, 'wrong' in the
    // rendo edition picks the body with status -3, and in the abodely edition HTTP status 401.
    const account = signIn(email, password);
    return typeof account === 'string'
      ? problems[account][settings.edition]
      : signedIn(startSession(account));
  },

  'POST /api/v1/auth/refresh-token': body => {
    if (refreshIsRefused()) throw new Refusal(401, 'Please log in again.');
    return signedIn(refreshSession(body['refresh-token']));
  },

  'PUT /api/v1/auth/account': (body, request) => {
    // The bearer token is optional. An anonymous account that registers is verified at once, so it
    // gets a session even if isRendo demands a confirmation from others.
    const account = register(body, accountOfToken(bearerToken(request)), isRendo);
    return account.verified ? signedIn(startSession(account)) : { body: { status: 11 } };
  },

  // The next two endpoints give the same answer whether or not the account exists, so that nobody can find
  // out who has an account.
  'POST /api/v1/auth/account/resetPassword/request': ({ email }) => {
    const account = accountByEmail(normalizeEmail(email));
    if (account) sendPasswordReset(account);
    return { body: { status: 200 } };
  },
  'POST /api/v1/auth/account/resendVerificationEmail': ({ email }) => {
    const account = accountByEmail(normalizeEmail(email));
    // Links sent earlier stay valid until they expire or one of them is used, because verifyEmail
    // then ends them all.
    if (account && !account.verified) sendVerification(account);
    return { body: { status: 200 } };
  },
};

/** Returns false if the request is for none of the endpoints above. */
export async function answerAuth(request: IncomingMessage, response: ServerResponse, path: string) {
  const endpoint = endpoints[`${request.method} ${path}`];
  if (!endpoint) return false;
  // The body must be complete before the transaction starts, because the endpoints are
  // synchronous.
  const body = await readJson(request);
  const answer = database.transaction(() => endpoint(body, request));
  answerJson(response, answer.body, answer.status);
  return true;
}

/** Serves the pages that the links in e-mails lead to. Returns false for any other path. */
export async function answerEmailLink(request: IncomingMessage, response: ServerResponse, path: string) {
  // The token part accepts the characters of base64url, which issueToken produces: letters,
  // digits, "-" and "_".
  const [, page, token] = /^\/(verify-email|reset-password)\/([\w-]+)$/.exec(path) ?? [];
  if (!page || !token) return false;
  if (page === 'verify-email') {
    // Opening the link is enough to confirm the address. A second visit gets the 404 page, because
    // verifyEmail has removed the token.
    const isVerified = database.transaction(() => verifyEmail(token));
    answerPage(
      response,
      isVerified ? 'Thank you!' : 'This link is no longer valid',
      isVerified
        ? '<p>Your email address is confirmed. You can log in now.</p>'
        : '<p>Please ask for a new one in the app.</p>',
      isVerified ? 200 : 404,
    );
  } else if (request.method === 'POST') {
    const form = new URLSearchParams((await readBody(request, 10_000)).toString('utf8'));
    // A password that is too short throws before anything is changed, so the same link can be used
    // for another try.
    database.transaction(() => resetPassword(token, form.get('password')));
    answerPage(
      response,
      'Your password has been changed',
      '<p>Please log in to the app with your new password.</p>',
    );
  } else {
    answerPage(
      response,
      'Choose a new password',
      '<form method="post"><input type="password" name="password" minlength="6" required autofocus> <button>Save</button></form>',
    );
  }
  return true;
}
