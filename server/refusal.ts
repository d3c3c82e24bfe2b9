/** Thrown if a request is invalid or not allowed. The message is shown to the user. */
export class Refusal extends Error {
  constructor(
    readonly status: 400 | 401 | 403 | 404 | 409 | 413 | 415 | 429,
    message: string,
  ) {
    super(message);
  }
}

/**
 * Used both for records that do not exist and for records that the caller may not see. The error is the same,
 * so that nobody can find out which records exist.
 */
export const notFound = () => new Refusal(404, 'We could not find that. It may have been removed.');
