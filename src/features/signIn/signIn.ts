/** The sign-in form: what it holds, when it can be sent, and what the backend's answers mean. */
import {
  createAccount,
  type HttpAnswer,
  ifStillSignedIn,
  isUnsent,
  type RequestFailure,
  requestLogin,
  requestPasswordReset,
  resendVerificationEmail,
  signInResultOf,
} from '@/backend';
import { offers } from '@/config';
import { biometricSensorName } from '@/device/biometrics';
import { parseJsonOrNull } from '@/lib/text';
import { checkedEmail, isValidEmail } from '@/lib/validation';
import { type AnyEvent, dispatch, type EffectMap, getState, type State, type StorePart } from '@/store';
import { recoverLostSignUp, showAccountCreatedEarlier } from './recoverLostSignUp';

export type SignInMode = 'Log In' | 'Create Account';
/** E-mails that the user can request on the sign-in screen. */
type EmailKind = 'reset' | 'verification';

export interface SignInForm {
  mode: SignInMode;
  email: string;
  password: string;
  hasAgreedToTerms?: boolean;
  /** The name of the phone's biometric sensor, if it can be used to sign in at launch. */
  sensor?: string;
  /** Whether to sign in with the biometric sensor from now on. Stored only after a successful sign-in. */
  usesSensor: boolean;
  /** Set while the user is requesting an e-mail, for example to reset the password. Absent at a sign-in. */
  requestedEmail?: EmailKind;
  /** Identifies the last request to send an e-mail. Cleared when the user goes back to the sign-in. */
  emailAttempt?: string;
  /** The e-mail that was sent last. The form shows a notice about it. */
  sentEmail?: EmailKind;
  /** Why the last attempt failed. */
  error?: string;
  isSending?: boolean;
  /**
   * What is being sent while `isSending` is set: true for a login or a request for an e-mail, false for a new
   * account.
   *
   * If the user closes or edits the form while a login is being sent, they can log in again at once. While an
   * account is being created, the form stays blocked: otherwise the user could create a second account.
   */
  isLoggingIn?: boolean;
  /**
   * The id of the login or registration that was sent last. Only the answer to this attempt signs the user
   * in. Closing the form, editing the address or password, requesting an e-mail, and signing out clear the id.
   */
  signInAttempt?: string;
  /**
   * The user has a home in the app, but no account, and has now logged in to an existing account. They must
   * confirm this login, as they would lose the home.
   */
  loginToConfirm?: AnsweredAttempt;
}
type Attempt = Pick<SignInForm, 'mode' | 'email' | 'password' | 'usesSensor'> & {
  id: string;
  /** The user tried to register, but already has an account. This attempt logs in with the same password. */
  followsRegistration?: boolean;
};
type AnsweredAttempt = [HttpAnswer, Attempt];

declare module '@/state' {
  interface Forms {
    signin: Partial<SignInForm>;
  }
}
declare module '@/store' {
  interface Events {
    'signin-opened': [SignInMode];
    'signin-sensor-found': [sensor: string];
    'signin-changed': [Partial<SignInForm>];
    'signin-submit': [];
    'signin-answered': AnsweredAttempt;
    /** The user confirms the login in `loginToConfirm`. */
    'signin-confirmed': [];
    'signin-failed': [RequestFailure, Attempt];
    /** The user no longer wants to request an e-mail, and goes back to the sign-in. */
    'signin-mail-left': [];
    'signin-mail-sent': [EmailKind, attempt: string];
    'signin-mail-failed': [RequestFailure, attempt: string];
    'signin-closed': [];
  }
  interface Effects {
    'find-sensor': true;
    'send-signin': Attempt;
    'send-signin-mail': { mail: EmailKind; email: string; attempt: string };
  }
  interface Subs {
    signin: () => SignInForm;
  }
}

const formIn = ({ forms: { signin }, store }: State): SignInForm => ({
  mode: 'Log In',
  password: '',
  usesSensor: store.biometricEnabled === true,
  ...signin,
  // The e-mail address of the last sign-in, until the user types another.
  email: signin?.email ?? store.emailFieldValue ?? '',
});
const change = (db: State, changes: Partial<SignInForm>) => {
  db.forms.signin = { ...db.forms.signin, ...changes };
};

export function canSubmit({
  mode,
  email,
  password,
  hasAgreedToTerms,
  requestedEmail,
  isSending,
}: SignInForm): boolean {
  if (isSending || !email.trim()) return false;
  // In editions of the app without account confirmation, the button is disabled while the e-mail address is
  // invalid. In the other editions, the form shows an error after the tap.
  if (!offers.accountConfirmation && !isValidEmail(email)) return false;
  return (
    requestedEmail !== undefined ||
    (password.trim() !== '' && (mode === 'Log In' || hasAgreedToTerms === true))
  );
}

/** Whether the form shows the switch for the biometric sensor. If not, the switch counts as off. */
export const offersBiometrics = ({ sensor, mode, requestedEmail }: SignInForm) =>
  !!sensor && mode === 'Log In' && !requestedEmail;

/** Shown to users without an account before they sign out or log in to another account. */
export const homeLossWarning =
  'You have no account, so you would lose this home. To keep it, choose SAVE TO THE CLOUD first.';

const unknownErrorText = 'There was an error';

const needsOwnPassword =
  'You already have an account with this email address. Please log in with its password.';

const wordingOf = ({ status, message }: RequestFailure) =>
  status === 409
    ? 'Select Log In and try again. You already have an account with this email address.'
    : message || unknownErrorText;

const wrongPassword = -3;
const refusals: Partial<Record<number, string>> = {
  11: 'If you have an account with this email address you will receive a follow-up message.\nPlease check your spam folder or contact support if you do not receive a message.',
  [wrongPassword]: 'Email or password incorrect.',
  [-4]: 'Your email address has not been verified.\nPlease check your email and follow the provided link to validate your address, then log in again.',
};

/**
 * An answer with a 2xx status can still refuse the sign-in. This returns the reason, or undefined if the user
 * is signed in.
 */
export function signInRefusalText({ body }: HttpAnswer, attempt?: Attempt): string | undefined {
  const answer = parseJsonOrNull(body) as { status?: number; message?: string; description?: string };
  const { status = 0, message, description } = answer;
  if (offers.accountConfirmation) {
    if (status === wrongPassword && attempt?.followsRegistration) return needsOwnPassword;
    const refusal = status === 401 ? description || 'Access denied' : refusals[status] || message;
    if (refusal) return refusal;
  }
  return signInResultOf(body) ? undefined : message || unknownErrorText;
}

/** Whether a registration is still unanswered. Closing and reopening the form does not end the wait. */
const isStillSending = ({ isSending, isLoggingIn }: Partial<SignInForm> = {}) =>
  isSending === true && !isLoggingIn;

/** Whether the user has closed the form since this attempt, or has sent another login or registration. */
const isLate = ({ forms }: State, { id }: Attempt) => id !== forms.signin?.signInAttempt;

function enter([answer, { mode, email, password, usesSensor }]: AnsweredAttempt): EffectMap {
  const events: AnyEvent[] = [
    ['signin-success', answer],
    ['store-email-field-value', signInResultOf(answer.body)?.user.email ?? email],
    ['set-biometric-enabled', usesSensor],
    // The phone keeps the password only if later launches sign in with the biometric sensor.
    ['store-password-field-value', usesSensor ? password : null],
  ];
  if (offers.accountConfirmation) return { 'dispatch-n': events };
  const isNew = mode === 'Create Account';
  return {
    'dispatch-n': [
      ...events,
      ['set-first-launch-property-seen'],
      ['segment', 'track', isNew ? 'Signed Up' : 'Logged in'],
    ],
    'log-analytics-event': isNew ? ['complete_registration'] : undefined,
  };
}

const signInEvents = {
  'signin-opened': ({ db }, mode) => {
    change(db, { mode, error: undefined });
    if (offers.biometricSignIn) return { 'find-sensor': true };
  },
  'signin-sensor-found': ({ db }, sensor) => change(db, { sensor }),
  'signin-changed': ({ db, state }, changes) => {
    const before = formIn(state);
    const after = { ...before, ...changes };
    // If the user corrects the address or password while a login is being sent, the login is given up. Compare
    // the texts, because iPhones can report an unchanged text again when the keyboard closes.
    const isEdited = after.email !== before.email || after.password !== before.password;
    if (isEdited && before.isLoggingIn && before.signInAttempt)
      change(db, { isSending: false, signInAttempt: undefined });
    change(db, { error: undefined, ...changes });
  },

  'signin-submit': ({ db, state, newId }) => {
    const form = formIn(state);
    if (!canSubmit(form)) return;
    if (offers.accountConfirmation) change(db, { sentEmail: undefined });
    const email = checkedEmail(form.email);
    if (!email) return change(db, { error: 'Please enter a valid email address.' });

    const isLoggingIn = form.requestedEmail !== undefined || form.mode === 'Log In';
    change(db, { isSending: true, isLoggingIn, error: undefined });
    const id = newId();
    if (form.requestedEmail) {
      change(db, { emailAttempt: id, signInAttempt: undefined });
      return { 'send-signin-mail': { mail: form.requestedEmail, email, attempt: id } };
    }
    change(db, { signInAttempt: id });
    const { mode, password } = form;
    const usesSensor = form.usesSensor && offersBiometrics(form);
    return { 'send-signin': { id, mode, email: email.toLowerCase(), password, usesSensor } };
  },
  'signin-answered': ({ db, state }, answer, attempt) => {
    if (isLate(state, attempt)) {
      if (attempt.mode === 'Log In') return;
      change(db, { isSending: false });
      return state.store.auth?.user && { dispatch: ['account-created-late', answer] };
    }
    change(db, { isSending: false });
    // Clear the password, unless the user has already typed another one.
    if (formIn(state).password === attempt.password) change(db, { password: '' });
    // If new users have to confirm their account by e-mail, they log in afterwards. So show the login form.
    if (offers.accountConfirmation) change(db, { mode: 'Log In' });
    const refusal = signInRefusalText(answer, attempt);
    if (refusal)
      return offers.accountConfirmation ? { dispatch: ['modal', refusal] } : change(db, { error: refusal });

    change(db, { sentEmail: undefined });
    // The user already has a home in the app, but no account. A new account takes over that home, unless the
    // backend has refused to open the home. A login to an existing account always loses the home. The user has
    // to confirm a sign-in that loses the home.
    const openUserId = attempt.mode === 'Log In' ? state.store.auth?.user?.id : undefined;
    const userId = state.session.refusedUserId ?? openUserId;
    if (userId && userId !== signInResultOf(answer.body)?.user.id)
      return change(db, { loginToConfirm: [answer, attempt] });
    return enter([answer, attempt]);
  },
  'signin-confirmed': ({ db, state }) => {
    const accepted = state.forms.signin?.loginToConfirm;
    change(db, { loginToConfirm: undefined });
    return accepted && enter(accepted);
  },
  'signin-failed': ({ db, state }, failure, attempt) => {
    if (isLate(state, attempt))
      return attempt.mode === 'Log In' ? undefined : change(db, { isSending: false });
    // Status 409: the address already has an account. So log in with the same password. But if the user has a
    // home in the app without an account, only show the error: a login would lose that home.
    const hasAccount = attempt.mode === 'Create Account' && failure.status === 409 && !state.store.auth?.user;
    if (hasAccount) change(db, { mode: 'Log In', isLoggingIn: true });
    else {
      const isPasswordWrong = attempt.followsRegistration && failure.status === 401;
      change(db, { isSending: false, error: isPasswordWrong ? needsOwnPassword : wordingOf(failure) });
    }
    return {
      dispatch: ['segment', 'track', 'Error Signing In'],
      'send-signin': hasAccount ? { ...attempt, mode: 'Log In', followsRegistration: true } : undefined,
    };
  },
  'signin-mail-left': ({ db, state }) =>
    change(db, {
      requestedEmail: undefined,
      emailAttempt: undefined,
      error: undefined,
      isSending: isStillSending(state.forms.signin),
      // Editions of the app without account confirmation keep showing which e-mail was sent, until the next
      // sign-in.
      ...(offers.accountConfirmation && { sentEmail: undefined }),
    }),
  // While the e-mail is being sent, the user may go back and log in. Then `isSending` belongs to the login,
  // so change only the notice about the e-mail.
  'signin-mail-sent': ({ db, state }, sentEmail, attempt) => {
    const isAwaited = state.forms.signin?.emailAttempt === attempt;
    change(db, { ...(isAwaited && { isSending: false, requestedEmail: undefined }), sentEmail });
  },
  'signin-mail-failed': ({ db, state }, failure, attempt) => {
    const { requestedEmail, emailAttempt } = state.forms.signin ?? {};
    if (emailAttempt === attempt) change(db, { isSending: false, error: wordingOf(failure) });
    else if (!requestedEmail) change(db, { error: wordingOf(failure) });
  },

  'signin-closed': ({ db }) => {
    const { hasAgreedToTerms, email, sentEmail } = db.forms.signin ?? {};
    db.forms.signin = {
      hasAgreedToTerms,
      isSending: isStillSending(db.forms.signin),
      ...(!offers.accountConfirmation && { email, sentEmail }),
    };
  },
} satisfies StorePart['events'];

async function createAccountOnce(attempt: Attempt): Promise<HttpAnswer> {
  const recoveredAnswer = await ifStillSignedIn(recoverLostSignUp());
  if (recoveredAnswer) showAccountCreatedEarlier(recoveredAnswer);
  // Even if the answer gets lost, the account may have been created, and the user has to log in to it. So
  // store the e-mail address now: the sign-in form will show it.
  else if (getState().store.auth?.user) dispatch(['store-email-field-value', attempt.email]);
  return recoveredAnswer ?? createAccount(attempt);
}

const signInEffects = {
  'find-sensor': async () => {
    const sensor = await biometricSensorName();
    if (sensor) dispatch(['signin-sensor-found', sensor]);
  },
  'send-signin': attempt => {
    const send = attempt.mode === 'Log In' ? requestLogin : createAccountOnce;
    send(attempt).then(
      answer => dispatch(['signin-answered', answer, attempt]),
      failure => dispatch(['signin-failed', failure, attempt]),
    );
  },
  'send-signin-mail': ({ mail, email, attempt }) => {
    const send = mail === 'reset' ? requestPasswordReset : resendVerificationEmail;
    ifStillSignedIn(send(email)).then(
      () => dispatch(['signin-mail-sent', mail, attempt]),
      failure => isUnsent(failure) || dispatch(['signin-mail-failed', failure, attempt]),
    );
  },
} satisfies StorePart['effects'];

const signInSubs = { signin: formIn } satisfies StorePart['subs'];

export const signInPart = {
  events: signInEvents,
  effects: signInEffects,
  subs: signInSubs,
} satisfies StorePart;
