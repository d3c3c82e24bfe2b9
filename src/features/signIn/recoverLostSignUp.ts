import {
  genericErrorText,
  type HttpAnswer,
  RequestFailure,
  requestSessionRefresh,
  runQuery,
  signInResultOf,
} from '@/backend';
import { useIfOnTop } from '@/routes';
import { dispatch, getState } from '@/store';

const user = () => getState().store.auth?.user;

/**
 * Call this before you create an account for a user who already has a home in the app. An earlier attempt may
 * have created the account, although its answer was lost. Then this resolves to an answer that signs in to
 * that account. Without this check, the user would get a second account, without their home.
 */
export async function recoverLostSignUp(): Promise<HttpAnswer | undefined> {
  if (!user()) return undefined;
  // The stored user does not show whether an earlier attempt has created an account, so ask the backend. This
  // query also renews an expired token.
  const { me } = await runQuery('query/account', {}, { isQuiet: true, rejectPartial: true }).catch(() => ({
    me: null,
  }));
  if (!me) throw new RequestFailure('unanswered', genericErrorText);
  return me.anonymous ? undefined : requestSessionRefresh();
}

/**
 * Shows a message that an earlier attempt has created the account. The message names the account's e-mail
 * address, as the user may have typed another one since.
 */
export function showAccountCreatedEarlier({ body }: HttpAnswer): void {
  const email = signInResultOf(body)?.user.email;
  dispatch([
    'modal',
    `Your account was already created when you tried before, with the email address ${email} and the password you chose then.`,
  ]);
}

/**
 * Returns a function that signs in to the new account. If the screen that uses this hook is still on top, all
 * screens close, and the function returns true. If the user has opened another screen, all screens stay open,
 * and the function returns false.
 */
export function useSignInAfterSignUp(): (answer: HttpAnswer) => boolean {
  const ifOnTop = useIfOnTop();
  return answer => {
    let isEntered = false;
    ifOnTop(
      () => {
        isEntered = true;
        dispatch(['signin-success', answer]);
      },
      () => dispatch(['account-created-late', answer]),
    );
    return isEntered;
  };
}
