/*
 * Runs the sign-in part of the store against a mocked backend, in one edition at a time.
 * `openForm` sets up a store, and each test drives it with the events that the screen and its
 * route send. The tests then check the form's state, the calls to the backend and `told`, which
 * records events meant for the rest of the app. Many tests hold an answer back in a promise and
 * release it after the form was closed, left or submitted again, to see which attempts still
 * count.
 */
import { RequestFailure } from '@/backend';
import { inEnvironment } from '@/config/inEnvironment';
import type { SignInForm } from '../signIn';

// Only these four functions are replaced. The rest stays real, such as `RequestFailure`, which the
// tests construct themselves.
jest.mock('@/backend', () => ({
  ...jest.requireActual('@/backend'),
  requestLogin: jest.fn(),
  createAccount: jest.fn(),
  requestPasswordReset: jest.fn(),
  runQuery: jest.fn(),
}));

jest.mock('@/device/biometrics', () => ({ biometricSensorName: jest.fn() }));

// This forgets recorded calls but keeps the answers a mock was given, so a test has to set the
// answers it depends on.
beforeEach(() => jest.clearAllMocks());

type Edition = 'abodely' | 'rendo';

/**
 * The sign-in form in a build of one edition, its mocked backend, and the events that
 * it sent to the rest of the app.
 */
const openForm = (edition: Edition) =>
  inEnvironment(`${edition}-production`, () => {
    // These modules are required here, not imported at the top, so that they load inside
    // `inEnvironment`. A value chosen by edition while a module loads then fits the edition under
    // test. Requiring the backend here too gives the tests the mocks that belong to this load.
    const { store, dispatch, readSub } = require('@/store') as typeof import('@/store');
    const { initialState } = require('@/state/initial') as typeof import('@/state/initial');
    const backend = require('@/backend') as Record<string, jest.Mock>;
    const { biometricSensorName } = require('@/device/biometrics') as { biometricSensorName: jest.Mock };
    // The timer lets promise callbacks that are already queued run before the store is asked. This
    // also returns while a backend answer is held back, which many tests rely on.
    const settled = async () => {
      await new Promise(resolve => setTimeout(resolve));
      await store.settled();
    };
    // A missing key means that the event was not sent. A repeated event overwrites the arguments
    // of the one before.
    const told: Record<string, unknown> = {};
    // Makes an entry for `Object.fromEntries`: the event's id and a handler that only records.
    const listen = (id: string) => [
      id,
      (_: unknown, ...args: unknown[]) => {
        // The arguments are kept as an array without the id: `['modal', 'Hi']` is stored as
        // `['Hi']`. That is why the tests read `told.modal[0]`.
        told[id] = args;
      },
    ];
    // Only events listed here show up in `told`. To check that another event is not sent, add its
    // id first, or the check passes without proving anything.
    const others = [
      'signin-success',
      'account-created-late',
      'store-email-field-value',
      'store-password-field-value',
      'set-biometric-enabled',
      'set-first-launch-property-seen',
      'segment',
      'modal',
    ];
    store.register({
      events: Object.fromEntries(others.map(listen)),
      effects: { 'log-analytics-event': () => {} },
    });
    store.register(require('../signIn').signInPart);
    store.reset(initialState());
    store.options.newId = () => String(Math.random());
    return {
      backend,
      told,
      // The sensor has to be set before the event, because opening the form may already ask for
      // it. Without an argument, the mock resolves to undefined, as for a device without a sensor.
      open: async (sensor?: string) => {
        biometricSensorName.mockResolvedValue(sensor);
        dispatch(['signin-opened', 'Log In']);
        await settled();
      },
      // Reads the current state at each call, so call it again after every step.
      form: () => readSub('signin'),
      close: async () => {
        dispatch(['signin-closed']);
        await settled();
      },
      // The event that Back in `SignInHeader` sends while an e-mail is requested.
      leaveMail: async () => {
        dispatch(['signin-mail-left']);
        await settled();
      },
      confirm: async () => {
        dispatch(['signin-confirmed']);
        await settled();
      },
      // Replaces the whole state, including the form, with that of an anonymous user. The account
      // query returns the same user, so a check such as `recoverLostSignUp` finds no account from
      // an earlier attempt.
      signedInAs: async (id: string) => {
        const user = { id, anonymous: true };
        store.reset({ ...initialState(), store: { auth: { user } } } as never);
        backend.runQuery?.mockResolvedValue({ me: user });
      },
      // A state without a stored user, in which only the id of the refused user is known.
      refusedAs: (refusedUserId: string) =>
        store.reset({ ...initialState(), session: { refusedUserId } } as never),
      // `form` is merged into what the form already holds. `submit({})` therefore acts like
      // another press of the button with nothing edited.
      submit: async (form: Partial<SignInForm>) => {
        dispatch(['signin-changed', form]);
        dispatch(['signin-submit']);
        await settled();
      },
    };
  });

/**
 * The HTTP status is 200 in each case. A `status` given in `body` is a separate field inside the
 * JSON: `answer({ status: -3 })` is an HTTP success that carries -3.
 */
const answer = (body: object) => ({ status: 200, body: JSON.stringify(body), headers: new Headers() });
/**
 * The id matters: tests that ask whether a login would lose a home compare '1' with the id of the
 * current user.
 */
const result = { 'auth-token': 'token', 'refresh-token': 'again', user: { id: '1' } };
/**
 * The capitals and spaces are deliberate test input. As `sent` shows, the address has to go out
 * trimmed and in lower case, but the password with its spaces intact.
 */
const login = { email: ' Ann@Example.test ', password: ' open ' };
const sent = expect.objectContaining({ email: 'ann@example.test', password: ' open ' });

test.each(['abodely', 'rendo'] as const)(
  '%s: signing up with a known address logs in once',
  async edition => {
    const { backend, told, form, submit } = openForm(edition);
    // A 409 says that the address is taken. The form then tries the same address and password as a
    // login.
    backend.createAccount?.mockRejectedValue(new RequestFailure('failed', 'Known', { status: 409 }));
    const isRendo = edition === 'rendo';
    // The editions learn of a wrong password in different ways: rendo from a code inside a
    // successful answer, abodely from a failed request. They also show it in different places, a
    // modal or the form's error.
    const refusePassword = () =>
      isRendo
        ? backend.requestLogin?.mockResolvedValue(answer({ status: -3 }))
        : backend.requestLogin?.mockRejectedValue(
            new RequestFailure('failed', 'Wrong password', { status: 401 }),
          );
    const refusal = () => (isRendo ? (told.modal as string[])[0] : form().error);
    refusePassword();
    await submit({ ...login, mode: 'Create Account', hasAgreedToTerms: true });
    expect(backend.createAccount?.mock.calls).toEqual([[sent]]);
    // Comparing the full list of calls proves that there was exactly one login, with the same data
    // as the registration.
    expect(backend.requestLogin?.mock.calls).toEqual([[sent]]);
    expect(form()).toMatchObject({ mode: 'Log In', isSending: false });
    expect(refusal()).toMatch(/^You already have an account .* with its password\.$/);

    // Only the password is new; the address is still in the form. As this is now a plain login,
    // the text no longer mentions an existing account.
    await submit({ password: 'mistyped' });
    expect(refusal()).toMatch(/^(Wrong password|Email or password incorrect\.)$/);

    backend.requestLogin?.mockResolvedValue(answer({ status: 200, result }));
    await submit(login);
    expect(told).toMatchObject({
      'signin-success': [answer({ status: 200, result })],
      'store-email-field-value': ['ann@example.test'],
    });
    expect('set-first-launch-property-seen' in told).toBe(edition === 'abodely');
  },
);

test.each([
  ['rendo', { status: 11 }, /^If you have an account with this email address you will receive a follow-up/],
  ['rendo', { status: -3, result }, /^Email or password incorrect\.$/],
  ['rendo', { status: -4 }, /^Your email address has not been verified/],
  ['rendo', { status: 401, description: 'Too many attempts.' }, /^Too many attempts\.$/],
  ['rendo', { status: 401 }, /^Access denied$/],
  ['rendo', { status: 200, message: 'Closed today', result }, /^Closed today$/],
  ['abodely', { message: 'Closed today' }, /^Closed today$/],
  ['abodely', {}, /^There was an error$/],
] as const)('%s: the answer %j does not sign the user in', async (edition, body, text) => {
  // A `result` in the body is not enough to sign in: the rows with the status -3 and with a
  // `message` have one and are refused all the same. After a refusal, the address stays as typed,
  // while the password is cleared.
  const { backend, told, form, submit } = openForm(edition);
  backend.requestLogin?.mockResolvedValue(answer(body));
  await submit(login);
  expect(edition === 'rendo' ? (told.modal as string[])[0] : form().error).toMatch(text);
  expect(form()).toMatchObject({ email: login.email, password: '', isSending: false });
  expect(told['signin-success'] ?? told['store-password-field-value']).toBeUndefined();
});

test.each([
  ['abodely', 'Face ID', { usesSensor: true }, ' open '],
  ['abodely', 'Face ID', {}, null],
  ['abodely', 'Face ID', { usesSensor: true, mode: 'Create Account', hasAgreedToTerms: true }, null],
  ['abodely', undefined, { usesSensor: true }, null],
  ['rendo', 'Face ID', { usesSensor: true }, null],
] as const)('%s with the sensor %s and %j keeps the password %j', async (edition, sensor, choice, kept) => {
  // Only the first row keeps the password. It takes a sensor, the user's choice to use it, a login
  // instead of a registration, and the abodely edition. In the other rows one of these is missing,
  // and null is stored.
  const { backend, told, open, submit } = openForm(edition);
  await open(sensor);
  // Without a password, the form sends nothing. Then nothing may be stored either, such as the choice to use
  // the sensor.
  await submit({ ...login, ...choice, password: '' });
  expect(told).toEqual({});

  // Both requests get an answer because one row registers instead of logging in.
  for (const send of [backend.requestLogin, backend.createAccount])
    send?.mockResolvedValue(answer({ result }));
  await submit(login);
  expect(told).toMatchObject({
    'set-biometric-enabled': [kept !== null],
    'store-password-field-value': [kept],
  });
});

test('a user without an account has to confirm a login that would lose the home', async () => {
  const { backend, told, form, open, submit, signedInAs, confirm, close } = openForm('abodely');
  // The id differs from '1' in `result`, so logging in would replace this user's home.
  await signedInAs('nobody');
  backend.createAccount?.mockRejectedValue(new RequestFailure('failed', 'Known', { status: 409 }));
  await submit({ ...login, mode: 'Create Account', hasAgreedToTerms: true });
  // Unlike for a user without a home, the known address does not lead to an automatic login here.
  expect(backend.requestLogin).not.toHaveBeenCalled();
  expect(form().error).toMatch(/You already have an account/);

  let answerLate = (_: object) => {};
  await open();
  // Holds back the answer to this one login, so that it can arrive after the form was closed and
  // the state reset.
  backend.requestLogin?.mockReturnValueOnce(new Promise(resolve => (answerLate = resolve)));
  await submit({ ...login, mode: 'Log In' });
  await close();
  // `signedInAs` resets the whole state, as a sign-out would. The sign-in form is now empty, although the
  // login is still running.
  await signedInAs('nobody');
  answerLate(answer({ result }));
  await open();
  // The late answer to the login leaves no trace: no busy form, no prompt and no event.
  expect(form()).not.toMatchObject({ isSending: true });
  expect(form().loginToConfirm).toBeUndefined();
  expect(told['account-created-late']).toBeUndefined();

  // A registration is treated differently. Its answer is reported even after the form was closed,
  // because the account now exists.
  backend.createAccount?.mockReturnValueOnce(new Promise(resolve => (answerLate = resolve)));
  await submit({ ...login, mode: 'Create Account', hasAgreedToTerms: true });
  await close();
  answerLate(answer({ result }));
  await open();
  expect(told['account-created-late']).toBeDefined();

  backend.requestLogin?.mockResolvedValue(answer({ result }));
  await submit(login);
  // The login has succeeded at the backend, but the user is not signed in before confirming.
  // Closing the form discards the prompt, so the confirmation that follows has no effect.
  expect(form().loginToConfirm).toBeDefined();
  await close();
  await confirm();
  expect(told['signin-success']).toBeUndefined();

  await submit(login);
  await confirm();
  expect(told['signin-success']).toBeDefined();
});

test.each([
  ['Log In', 'nobody', true],
  ['Create Account', 'nobody', true],
  ['Log In', '1', false],
] as const)(
  '%s after the backend has refused the home of user %s: confirm = %s',
  async (mode, user, isAsked) => {
    // The answer signs in user '1'. If the refused home belongs to 'nobody', it would be lost and
    // the user is asked. If it belongs to '1', it is the same account, and the sign-in goes ahead.
    const { backend, told, form, submit, refusedAs } = openForm('abodely');
    refusedAs(user);
    for (const send of [backend.requestLogin, backend.createAccount])
      send?.mockResolvedValue(answer({ result }));
    await submit({ ...login, mode, hasAgreedToTerms: true });
    expect(form().loginToConfirm !== undefined).toBe(isAsked);
    expect(told['signin-success'] === undefined).toBe(isAsked);
  },
);

test.each([
  ['Log In', false],
  ['Create Account', true],
] as const)('%s: after the form is edited, the attempt still counts: %s', async (mode, counts) => {
  const { backend, told, form, submit } = openForm('abodely');
  let arrive = (_: object) => {};
  for (const send of [backend.requestLogin, backend.createAccount])
    send?.mockReturnValue(new Promise(resolve => (arrive = resolve)));
  await submit({ ...login, mode, hasAgreedToTerms: true });
  // A phone reports the same text again.
  await submit(login);
  // Changes that repeat the current values do not count as an edit, so the attempt is still
  // running.
  expect(form().isSending).toBe(true);
  // The empty address is a real edit, and it also keeps this submission from sending anything.
  // `isSending` therefore tells only whether the first attempt survived: a login does not, a
  // registration does.
  await submit({ email: '' });
  expect(form().isSending).toBe(counts);
  arrive(answer({ result }));
  await new Promise(resolve => setTimeout(resolve, 20));
  expect('signin-success' in told).toBe(counts);
});

test('an abandoned login or e-mail request does not block the next login, but a registration does', async () => {
  const { backend, form, open, close, submit, leaveMail } = openForm('abodely');
  let answerLate = (_: object) => {};
  // Never settles, like a request that gets no answer.
  const silence = new Promise(() => {});
  backend.requestLogin?.mockReturnValue(silence);
  // The first login takes this promise, and later ones fall back to `silence`.
  backend.requestLogin?.mockReturnValueOnce(new Promise(resolve => (answerLate = resolve)));
  backend.createAccount?.mockReturnValue(silence);
  await open();
  await submit(login);
  await close();
  await open();
  await submit(login);
  // The answer to the abandoned login must not free the form while the second login runs. If it
  // did, the next submission would make a third call.
  answerLate(answer({ result }));
  await submit({});
  expect(backend.requestLogin).toHaveBeenCalledTimes(2);

  backend.requestPasswordReset?.mockReturnValue(silence);
  // Closing the screen and going back from the e-mail form both have to end the request.
  for (const leave of [close, leaveMail]) {
    await close();
    await submit({ ...login, requestedEmail: 'reset' });
    await leave();
    expect(form().isSending).toBeFalsy();
  }

  await submit({ ...login, mode: 'Create Account', hasAgreedToTerms: true });
  await close();
  await submit({ requestedEmail: 'reset' });
  await leaveMail();
  // The registration still blocks the form after closing and after a detour to the e-mail form,
  // since a second attempt could create another account.
  expect(form().isSending).toBe(true);
});

test('the e-mail to reset the password is sent to the trimmed address', async () => {
  const { backend, form, submit } = openForm('abodely');
  backend.requestPasswordReset?.mockResolvedValue(answer({}));
  await submit({ email: 'ann@example.test ', requestedEmail: 'reset' });
  expect(backend.requestPasswordReset).toHaveBeenCalledWith('ann@example.test');
  // Clearing `requestedEmail` brings back the login form, and `sentEmail` makes the screen show
  // its success banner.
  expect(form()).toMatchObject({ sentEmail: 'reset', requestedEmail: undefined });
});

test.each([
  ['the other kind of e-mail', 'verification'],
  ['the same kind to another address', 'reset'],
] as const)(
  'a late answer to an e-mail request does not change the form for %s',
  async (_, requestedEmail) => {
    const { backend, open, form, submit, leaveMail } = openForm('rendo');
    let arrive = (_: object) => {};
    backend.requestPasswordReset?.mockReturnValue(new Promise(resolve => (arrive = resolve)));
    await submit({ email: 'ann@example.test', requestedEmail: 'reset' });
    await leaveMail();
    await submit({ requestedEmail, email: 'b' });
    arrive(answer({}));
    // Opening waits until the late answer has been handled, and it keeps the request and address
    // that are in the form.
    await open();
    expect(form()).toMatchObject({ requestedEmail, email: 'b' });
  },
);

// Each row spoils one thing in an otherwise complete form. A single space does not count as a
// password, although spaces around a real one are kept.
test.each([
  ['no password', { password: ' ' }],
  ['terms not agreed to', { mode: 'Create Account' }],
  ['no address', { email: 'ann' }],
] as const)('nothing is sent: %s', async (_, form) => {
  for (const edition of ['abodely', 'rendo'] as const) {
    const { backend, submit, form: read } = openForm(edition);
    await submit({ ...login, ...form });
    expect(backend.requestLogin).not.toHaveBeenCalled();
    expect(backend.createAccount).not.toHaveBeenCalled();
    expect(read().isSending).toBeFalsy();
  }
});

test('an e-mail request that fails late does not affect the next one', async () => {
  const { backend, form, submit, leaveMail } = openForm('rendo');
  // Keeps both ways to end each request, in the order of the calls, so that the first can fail
  // while the second is still open.
  const ends: { arrive: (_: object) => void; fail: (_: Error) => void }[] = [];
  backend.requestPasswordReset?.mockImplementation(
    () => new Promise((arrive, fail) => void ends.push({ arrive, fail })),
  );
  await submit({ email: 'ann@example.test', requestedEmail: 'reset' });
  await leaveMail();
  await submit({ email: 'ben@example.test', requestedEmail: 'reset' });
  ends[0]?.fail(new RequestFailure('unanswered', 'No'));
  await new Promise(resolve => setTimeout(resolve, 20));
  // If the late failure had freed the form, this would send a third request.
  await submit({});
  expect(ends).toHaveLength(2);
  ends[1]?.arrive(answer({}));
  await new Promise(resolve => setTimeout(resolve, 20));
  expect(form()).toMatchObject({ requestedEmail: undefined, sentEmail: 'reset', error: undefined });
  expect(form().isSending).toBeFalsy();
});

test.each([
  ['a registration', { mode: 'Create Account', hasAgreedToTerms: true }],
  ['a login with another account', { email: 'ben@example.test' }],
] as const)('once %s was sent, the answer to an earlier login changes nothing', async (_, next) => {
  for (const isRefused of [true, false]) {
    const { backend, told, form, open, submit, leaveMail } = openForm('abodely');
    const ends: { arrive: (_: object) => void; fail: (_: Error) => void }[] = [];
    // Each call creates its own promise, so `ends[0]` belongs to the first login and `ends[1]` to
    // the attempt after it.
    for (const send of [backend.requestLogin, backend.createAccount])
      send?.mockImplementation(() => new Promise((arrive, fail) => void ends.push({ arrive, fail })));
    await open();
    await submit(login);
    // The detour through the e-mail form abandons the first login, so the next submission goes out
    // while that login is still unanswered.
    await submit({ requestedEmail: 'reset' });
    await leaveMail();
    await submit({ ...login, ...next });
    if (isRefused) ends[0]?.fail(new RequestFailure('failed', 'Wrong', { status: 401 }));
    else ends[0]?.arrive(answer({ result }));
    await new Promise(resolve => setTimeout(resolve, 20));
    // Whether the old login failed or succeeded, the new attempt stays busy and shows no error.
    expect(form()).toMatchObject({ isSending: true, error: undefined });
    expect(told['signin-success']).toBeUndefined();

    // The newer attempt still has to sign the user in, so ignoring the old answer must not end it.
    ends[1]?.arrive(answer({ result }));
    await new Promise(resolve => setTimeout(resolve, 20));
    expect(told['signin-success']).toBeDefined();
  }
});
