import { signedOut } from './failure';

let session = 0;

/**
 * The number of the current session, which changes at each sign-out. Most code should use `ifStillSignedIn`
 * instead, which rejects after a sign-out. Compare session numbers only where a rejection does not fit, such
 * as in a loop of retries.
 */
export const sessionNumber = () => session;

const collections: { clear: () => void }[] = [];

/**
 * Returns the given Map or Set, and empties the collection at each sign-out, or when somebody logs in to
 * another account without signing out. Use this for data that a module keeps outside the state, because the
 * next user must not get the data. Code that adds an entry after an `await` must first check that the user is
 * still signed in.
 */
export function perSession<T extends { clear: () => void }>(collection: T): T {
  collections.push(collection);
  return collection;
}

/**
 * Returns a function that throws `signedOut()` if the user has signed out since `signOutCheck` was called.
 */
export function signOutCheck(): () => void {
  const startedIn = session;
  return () => {
    if (startedIn !== session) throw signedOut();
  };
}

/**
 * Returns a promise that resolves or rejects like `promise`. But if the user has signed out by then, the
 * returned promise rejects with `signedOut()`. Call this function when the work begins: a sign-out before the
 * call is not noticed.
 */
export const ifStillSignedIn = <T>(promise: Promise<T>): Promise<T> => promise.finally(signOutCheck());

export function nextSession(): void {
  session += 1;
  for (const collection of collections) collection.clear();
}
