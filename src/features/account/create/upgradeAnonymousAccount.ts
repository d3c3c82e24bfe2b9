import { createAccount, type HttpAnswer, ifStillSignedIn, isUnsent, RequestFailure } from '@/backend';
import { saveHome } from '@/features/properties/saveHome';
import type { NamedProperty } from '@/features/properties/selection';
import { recoverLostSignUp, showAccountCreatedEarlier } from '@/features/signIn/recoverLostSignUp';
import { signInRefusalText } from '@/features/signIn/signIn';
import { dispatch } from '@/store';

/**
 * The answers to the questions of the registration. Never pass this object to an event: events are logged,
 * and it contains the password.
 */
export interface Registration {
  /** Only used to greet the user, not sent. */
  firstName: string;
  email: string;
  /** Empty if the home already has a postal code. */
  zipcode: string;
  password: string;
}

export const accountNotCreatedText = 'Your account was not created.';

/**
 * Creates an account for a user who has used the app without one. The new account takes over the user's home.
 * Then `finishSignUp` signs the user in. Resolves to whether the user was signed in. `isRetry`: the user has
 * sent the same answers before.
 */
export async function upgradeAnonymousAccount(
  home: NamedProperty,
  { email, zipcode, password }: Registration,
  isRetry: boolean,
  finishSignUp: (answer: HttpAnswer) => boolean,
): Promise<boolean> {
  // This request is sent even if the postal code is unchanged, because it also renews an expired token.
  // `createAccount` cannot do that.
  await saveHome(home, zipcode.trim() ? { postalCode: zipcode.trim() } : {}).catch(error => {
    // If the backend refuses to change the home, the user has seen a message with the reason. The
    // registration goes on, as it does not depend on that change.
    if (!(error instanceof RequestFailure && error.kind === 'refused')) throw error;
  });
  try {
    const recoveredAnswer = await ifStillSignedIn(recoverLostSignUp());
    // Stores the e-mail address for the sign-in form. If the answer to `createAccount` gets lost and the
    // session ends, the user has to sign in there.
    if (!recoveredAnswer) dispatch(['store-email-field-value', email]);
    const answer = recoveredAnswer ?? (await ifStillSignedIn(createAccount({ email, password })));
    const refusal = signInRefusalText(answer);
    if (refusal) throw new RequestFailure('refused', refusal);
    const isEntered = finishSignUp(answer);
    if (isEntered && recoveredAnswer && !isRetry) showAccountCreatedEarlier(recoveredAnswer);
    return isEntered;
  } catch (error) {
    // If the user has signed out, the next user must not see the message below.
    if (isUnsent(error)) throw error;
    dispatch(['segment', 'track', 'Error Creating Account']);
    if (!(error instanceof RequestFailure) || error.isNoAnswer) throw error;
    dispatch(['modal', `${accountNotCreatedText}\n${error.message}`]);
    return false;
  }
}
