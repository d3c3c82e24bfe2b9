import { CombinedGraphQLErrors, ServerError, ServerParseError } from '@apollo/client/errors';
import type { HttpAnswer } from './http';

/** One entry of an answer's `errors`: what went wrong, according to the backend. */
export interface RequestProblem {
  message?: string;
  exceptionMessage?: string;
  status?: number;
}

/**
 * - `unsent`: nothing was sent, because nobody is signed in or a required variable is null. If the user signs
 *   out while a request is running, its answer is dropped, and the request counts as `unsent`, too.
 * - `unanswered`: there was no connection, it broke before the answer was complete, or the time ran out.
 * - `failed`: the answer had an HTTP error status.
 * - `refused`: the backend answered with errors instead of the requested data.
 */
export type FailureKind = 'unsent' | 'unanswered' | 'failed' | 'refused';

export class RequestFailure extends Error {
  override name = 'RequestFailure';
  readonly problems: readonly RequestProblem[];
  /** The HTTP status of a failed request. */
  readonly status?: number;
  /** The complete HTTP answer to a failed request. Only set for requests outside GraphQL. */
  readonly answer?: HttpAnswer;
  /** A sentence that tells the user the cause. Only set if a retry would fail in the same way. */
  readonly reason?: string;
  /** True if the backend may have made the change in spite of the failure. */
  mayHaveSucceeded = false;
  /** True if the requested record does not exist, or the user has no access to it. A retry would not help. */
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

  /** Whether the backend was unreachable, down or busy. A change may have been made all the same. */
  get isNoAnswer(): boolean {
    const status = this.status ?? 0;
    return this.kind === 'unanswered' || status >= 500 || status === 429;
  }
}

/** Shown if no answer came, or an answer that gives no reason. */
export const genericErrorText = 'A server or network error occurred.';

/** Whether a request was never sent, or the user signed out before its answer arrived. */
export const isUnsent = (error: unknown) => error instanceof RequestFailure && error.kind === 'unsent';

export const signedOut = () => new RequestFailure('unsent', 'Nobody is signed in.');

/** The failure for a file that the backend does not accept. `reason` is a sentence for the user. */
export const refusedFile = (reason: string) => new RequestFailure('refused', reason, { reason });

/** An entry of `errors` as the backend sends it. */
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
  // If the connection breaks in the middle of an answer, Android reports no error. The only sign is that the
  // incomplete text cannot be parsed.
  const isBrokenOff = ServerParseError.is(error) && error.statusCode < 300;
  return !isBrokenOff && (ServerError.is(error) || ServerParseError.is(error))
    ? new RequestFailure('failed', message, { status: error.statusCode, cause: error })
    : new RequestFailure('unanswered', message, { cause: error });
}
