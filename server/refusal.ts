/** Something the caller may not do or asked wrongly. The message is shown to the user. */
export class Refusal extends Error {
  constructor(
    readonly status: 400 | 401 | 403 | 404 | 409 | 413 | 415 | 429,
    message: string,
  ) {
    super(message);
  }
}

/** The same words for what does not exist and what is somebody else's, so that nobody can find out which. */
export const notFound = () => new Refusal(404, 'We could not find that. It may have been removed.');
