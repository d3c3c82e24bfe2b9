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
 * If a user without an account signs up, the new account takes over their home. If the answer is lost, a
 * retry would create a second, empty account. So call this before each sign-up: if an earlier attempt has
 * created an account, this resolves to an answer that signs in to that account.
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
 * Reports that an earlier attempt has created the account, and with which e-mail address. If the user has
 * typed another address or password since, that is ignored.
 */
export function showAccountCreatedEarlier({ body }: HttpAnswer): void {
  const email = signInResultOf(body)?.user.email;
  dispatch([
    'modal',
    `Your account was already created when you tried before, with the email address ${email} and the password you chose then.`,
  ]);
}

/**
 * Signs in to the account that this screen has created or found. A normal sign-in closes all screens. If the
 * user has left this screen in the meantime, the open screens stay open, and the function returns false.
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
