import { createAccount, type HttpAnswer, RequestFailure, sessionNumber } from '@/backend';
import { saveHome } from '@/features/properties/saveHome';
import type { NamedProperty } from '@/features/properties/selection';
import { findEarlierAccount, tellEarlierAccount } from '@/features/signIn/earlierAccount';
import { refusalOf } from '@/features/signIn/signIn';
import { dispatch } from '@/store';

/** What the steps ask for. It stays in their screen: the password must pass through no event. */
export interface Registration {
  /** Only for the greetings. */
  firstName: string;
  email: string;
  /** Empty where the home has one. */
  zipcode: string;
  password: string;
}

export const notCreated = 'Your account was not created.';

/**
 * Turns the anonymous account into the user's own, with all that it holds, and signs in to it by `enter`. Resolves to
 * what that gives; where the backend says why not, the user is told. `isRepeated`: the last try had the same answers.
 */
export async function register(
  home: NamedProperty,
  { email, zipcode, password }: Registration,
  isRepeated: boolean,
  enter: (answer: HttpAnswer) => boolean,
): Promise<boolean> {
  // Also without a new code: this renews an expired token, which the account's own request cannot.
  await saveHome(home, zipcode.trim() ? { postalCode: zipcode.trim() } : {}).catch(error => {
    // The user has been told why. A home that may not be changed must not keep them from an account.
    if (!(error instanceof RequestFailure && error.kind === 'refused')) throw error;
  });
  const session = sessionNumber();
  try {
    const earlier = await findEarlierAccount();
    // Should the answer be lost, and the session with it, this is how to get in again.
    if (!earlier) dispatch(['store-email-field-value', email]);
    const answer = earlier ?? (await createAccount({ email, password }));
    if (session !== sessionNumber()) return false;
    const refusal = refusalOf(answer);
    if (refusal) throw new RequestFailure('refused', refusal);
    const isEntered = enter(answer);
    if (isEntered && earlier && !isRepeated) tellEarlierAccount(earlier);
    return isEntered;
  } catch (error) {
    dispatch(['segment', 'track', 'Error Creating Account']);
    if (!(error instanceof RequestFailure) || error.isNoAnswer) throw error;
    dispatch(['modal', `${notCreated}\n${error.message}`]);
    return false;
  }
}
