import { createAccount, type HttpAnswer, RequestFailure, sessionNumber } from '@/backend';
import { saveHome } from '@/features/properties/saveHome';
import type { NamedProperty } from '@/features/properties/selection';
import { recoverLostSignUp, showAccountCreatedEarlier } from '@/features/signIn/recoverLostSignUp';
import { signInRefusalText } from '@/features/signIn/signIn';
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

export const accountNotCreatedText = 'Your account was not created.';

/**
 * Turns the anonymous account into the user's own, with all that it holds, and signs in to it by `enter`. Resolves to
 * what that gives; where the backend says why not, the user is told. `isRepeated`: the last try had the same answers.
 */
export async function upgradeAnonymousAccount(
  home: NamedProperty,
  { email, zipcode, password }: Registration,
  isRetry: boolean,
  finishSignUp: (answer: HttpAnswer) => boolean,
): Promise<boolean> {
  // Also without a new code: this renews an expired token, which the account's own request cannot.
  await saveHome(home, zipcode.trim() ? { postalCode: zipcode.trim() } : {}).catch(error => {
    // The user has been told why. A home that may not be changed must not keep them from an account.
    if (!(error instanceof RequestFailure && error.kind === 'refused')) throw error;
  });
  const session = sessionNumber();
  try {
    const recoveredAnswer = await recoverLostSignUp();
    // Should the answer be lost, and the session with it, this is how to get in again.
    if (!recoveredAnswer) dispatch(['store-email-field-value', email]);
    const answer = recoveredAnswer ?? (await createAccount({ email, password }));
    if (session !== sessionNumber()) return false;
    const refusal = signInRefusalText(answer);
    if (refusal) throw new RequestFailure('refused', refusal);
    const isEntered = finishSignUp(answer);
    if (isEntered && recoveredAnswer && !isRetry) showAccountCreatedEarlier(recoveredAnswer);
    return isEntered;
  } catch (error) {
    dispatch(['segment', 'track', 'Error Creating Account']);
    if (!(error instanceof RequestFailure) || error.isNoAnswer) throw error;
    dispatch(['modal', `${accountNotCreatedText}\n${error.message}`]);
    return false;
  }
}
