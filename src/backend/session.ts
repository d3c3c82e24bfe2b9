import { signedOut } from './failure';

let session = 0;

/**
 * Changes when the user signs out. Compare the numbers only in code that must not reject, such as a loop of
 * retries. All other code uses `ifStillSignedIn`.
 */
export const sessionNumber = () => session;

const collections: { clear: () => void }[] = [];

/**
 * Returns the given Map or Set, and empties it at each sign-out, or when somebody logs in to another account
 * without signing out. Use it for data that modules keep outside the state: the next user must not get it. Code that adds an entry after an `await` must first check
 * that the user is still signed in.
 */
export function perSession<T extends { clear: () => void }>(collection: T): T {
  collections.push(collection);
  return collection;
}

/** Returns a function that throws `signedOut()` if the user has signed out since this call. */
export function signOutCheck(): () => void {
  const startedIn = session;
  return () => {
    if (startedIn !== session) throw signedOut();
  };
}

/**
 * Resolves or rejects like `promise`. But if the user has signed out by then, it rejects with `signedOut()`. Call
 * this when the work begins: a sign-out before the call is not noticed.
 */
export const ifStillSignedIn = <T>(promise: Promise<T>): Promise<T> => promise.finally(signOutCheck());

export function nextSession(): void {
  session += 1;
  for (const collection of collections) collection.clear();
}
