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
 * Who is in without an account gets one that takes over all that is there, and the answer can get lost. The next try
 * would make a second, empty account: so it first looks for what the earlier one has made, and signs in with the
 * answer that this gives.
 */
export async function recoverLostSignUp(): Promise<HttpAnswer | undefined> {
  if (!user()) return undefined;
  // What is stored of the user dates from before that try. This also renews an expired token.
  const { me } = await runQuery('query/account', {}, { isQuiet: true, rejectPartial: true }).catch(() => ({
    me: null,
  }));
  if (!me) throw new RequestFailure('unanswered', genericErrorText);
  return me.anonymous ? undefined : requestSessionRefresh();
}

/** For who may have typed something else since then: it does not count. */
export function showAccountCreatedEarlier({ body }: HttpAnswer): void {
  const email = signInResultOf(body)?.user.email;
  dispatch([
    'modal',
    `Your account was already created when you tried before, with the email address ${email} and the password you chose then.`,
  ]);
}

/** Signs in to the account that this screen has made or found. Gives whether it did: who has gone on stays there. */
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
