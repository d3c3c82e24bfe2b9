import { CombinedGraphQLErrors, ServerError, ServerParseError } from '@apollo/client/errors';
import type { HttpAnswer } from './http';

/** What the backend says went wrong, one entry of an answer's `errors`. */
export interface RequestProblem {
  message?: string;
  exceptionMessage?: string;
  status?: number;
}

/**
 * - `unsent`: nothing went out. Nobody is signed in (any more), or a variable was missing.
 * - `unanswered`: there is no connection, it broke, perhaps in the middle of the answer, or the time ran out.
 * - `failed`: the answer was an error status.
 * - `refused`: the backend understood, and gave errors in the place of what was asked for.
 */
export type FailureKind = 'unsent' | 'unanswered' | 'failed' | 'refused';

/** Why a request brought nothing. */
export class RequestFailure extends Error {
  override name = 'RequestFailure';
  readonly problems: readonly RequestProblem[];
  /** The HTTP status of a failed request. */
  readonly status?: number;
  /** What came with that status, outside GraphQL. */
  readonly answer?: HttpAnswer;
  /** A sentence for the user, where another try would end the same way. */
  readonly reason?: string;
  /** A change of which nobody knows whether it was made. */
  mayHaveSucceeded = false;
  /** What was asked for does not exist, or not for this user: asking again changes nothing. */
  isNotFound: boolean;

  constructor(
    readonly kind: FailureKind,
    message: string,
    details: {
      status?: number;
      answer?: HttpAnswer;
      reason?: string;
      problems?: readonly RequestProblem[];
      isNotFound?: boolean;
      cause?: unknown;
    } = {},
  ) {
    super(message, { cause: details.cause });
    this.status = details.status;
    this.answer = details.answer;
    this.reason = details.reason;
    this.problems = details.problems ?? [];
    this.isNotFound = details.isNotFound ?? this.problems.some(({ status }) => status === 404);
  }

  /** The backend is out of reach, down or busy: it has said nothing about what was asked. */
  get isNoAnswer(): boolean {
    const status = this.status ?? 0;
    return this.kind === 'unanswered' || status >= 500 || status === 429;
  }
}

/** When no answer came, or none that tells why. */
export const genericErrorText = 'A server or network error occurred.';

export const signedOut = () => new RequestFailure('unsent', 'Nobody is signed in.');

/** For one that the backend does not take. */
export const refusedFile = (reason: string) => new RequestFailure('refused', reason, { reason });

/** An entry of `errors` as it travels. */
interface RawProblem {
  message?: string;
  'exception-message'?: string;
  data?: { status?: number } | null;
}

export function problemsOf(error: unknown): RequestProblem[] {
  if (!CombinedGraphQLErrors.is(error)) return [];
  return (error.errors as readonly RawProblem[]).map(raw => ({
    message: raw.message,
    exceptionMessage: raw['exception-message'],
    status: raw.data?.status,
  }));
}

export function failureOf(error: unknown): RequestFailure {
  if (error instanceof RequestFailure) return error;
  const problems = problemsOf(error);
  if (problems[0]) {
    return new RequestFailure('refused', problems[0].message ?? 'The backend refused.', { problems });
  }
  const message = error instanceof Error ? error.message : String(error);
  // Android gives an answer that broke off midway for a whole one.
  const isBrokenOff = ServerParseError.is(error) && error.statusCode < 300;
  return !isBrokenOff && (ServerError.is(error) || ServerParseError.is(error))
    ? new RequestFailure('failed', message, { status: error.statusCode, cause: error })
    : new RequestFailure('unanswered', message, { cause: error });
}
