/** Signing in, staying signed in, and signing out. */

import { Image } from 'expo-image';
import { Platform } from 'react-native';
import {
  accountRequest,
  type HttpAnswer,
  isConclusiveSignInAnswer,
  type SignInResult,
  signInResultOf,
} from '@/backend';
import { buildVersion, offers, supportEmail } from '@/config';
import { setAnalyticsUserId } from '@/device/analytics';
import { biometricPrompt } from '@/device/biometrics';
import { forgetDeepLinkUser } from '@/device/deepLinks';
import { keystoreNames } from '@/device/keystore';
import { setSharedUserDefault } from '@/device/sharedDefaults';
import { camelCase, mapKeysDeep } from '@/lib/spelling';
import type { Flags } from '@/state';
import { meIn } from '@/state/household';
import { hasPendingSaves, waitForSaves } from '@/state/saves';
import { type AnyEvent, dispatch, type EffectMap, type Flow, type State, type StorePart } from '@/store';
import { bootFlow } from './boot';
import type { Auth, AuthUser } from './state';
import { isAnonymous } from './subs';
import { isNewerVersion } from './versions';

interface ClientVersions {
  /** The oldest version that the backend still serves. */
  requiredVersion: string | null;
  latestVersion: string | null;
}

declare module '@/store' {
  interface Events {
    auth: [];
    'auth-check': [];
    'auth-with-biometric': [];
    'auth-refresh': [{ refreshToken?: string | null }];
    'auth-login': [{ email: string; password: string }];
    'auth-refresh-success': [answer: HttpAnswer];
    'auth-refresh-in-progress': [boolean];
    /** Stores the tokens and the user from this answer; null clears them. */
    'store-auth': [answer: HttpAnswer | null];
    /** The signed-in user has new tokens, since the old ones had expired or an account was created. */
    'tokens-renewed': [Omit<SignInResult, 'user'> & Partial<SignInResult>];
    'check-updates': [ClientVersions];
    /** A sign-in or sign-up screen got this answer. An answer without tokens is ignored. */
    'signin-success': [answer: HttpAnswer];
    /**
     * The user created an account, but left the sign-up screen before the answer came. Unlike
     * `signin-success`, this event keeps all screens open.
     */
    'account-created-late': [answer: HttpAnswer];
    /**
     * The answer to a sign-up was lost, but the initial data show that the account was created. This event
     * closes all open screens, so it is dispatched only while the home screen is in front.
     */
    'account-found': [];
    'auth-none': [];
    'done-auth-check': [];
    'apollo-init': [];
    'apollo-empty': [];
    'set-biometric-enabled': [boolean];
    'set-short-auth-enabled': [boolean];
    'store-email-field-value': [string];
    'store-password-field-value': [string | null];
    /**
     * The backend has refused the session's tokens, or the sign-in at launch. `wasSaving` says whether saves
     * were running.
     */
    'session-refused': [wasSaving?: boolean];
    /**
     * The user wants to sign out. The app first waits for all running saves. If a save fails or the user
     * cancels, they stay signed in. If the saves take long, a second tap signs out without waiting.
     */
    'sign-out': [];
    'sign-out-waits': [];
    'sign-out-delayed': [];
    'stay-signed-in': [];
    'saves-awaited': [isAllSaved: boolean];
    /**
     * Signs out at once. If `forget` is false, the refresh token stays in the
     * secure store for the next launch.
     */
    logout: [options?: { forget: boolean }];
  }
  interface Effects {
    /** Passes the session to analytics and to the iOS extension. After a sign-out, the session is null. */
    'share-session': Auth | null;
    'ask-biometric': { passed: AnyEvent; refused: AnyEvent };
    'clear-image-caches': true;
    'await-saves': true;
  }
}

const authFlow: Flow = {
  id: 'auth-flow',
  firstEvent: ['auth-check'],
  rules: [
    {
      when: 'seen-any-of?',
      events: ['auth-none', 'auth-refresh-success'],
      dispatch: [['done-loading'], ['done-auth-check']],
      halt: true,
    },
  ],
};

const authOfResult = (result: Partial<SignInResult>) => mapKeysDeep(result, camelCase) as Auth;
const authOf = (answer: HttpAnswer | null): Auth | null => {
  const result = answer && signInResultOf(answer.body);
  return result ? authOfResult(result) : null;
};

function clientVersions({ headers }: HttpAnswer): ClientVersions {
  const platform = Platform.OS === 'ios' ? 'ios' : 'android';
  return {
    requiredVersion: headers.get(`x-abodely-min-required-client-version-${platform}`),
    latestVersion: headers.get(`x-abodely-latest-client-version-${platform}`),
  };
}

const { password, refreshToken: refreshTokenName, biometricEnabled: biometricName } = keystoreNames;

/** These flags survive a sign-out. All others belong to the user's screens, and are cleared. */
const flagsOfTheDevice: ReadonlySet<keyof Flags> = new Set([
  'firstLaunchTutorialSeen',
  'isLandscapeOrientation',
  'showHardUpgradePrompt',
  'showUpgradePrompt',
]);

/** Clears what the user has typed, loaded or opened. */
function forgetUser(db: State): void {
  db.forms = {};
  db.outline = undefined;
  db.session.comingProperty = null;
  delete db.session.lostProperty;
  db.session.content = null;
  db.session.serverError = null;
  db.session.modal = null;
  delete db.session.waitingMessages;
  db.session.updatesFilter = undefined;
  for (const flag of Object.keys(db.session.toggled) as (keyof Flags)[])
    if (!flagsOfTheDevice.has(flag)) delete db.session.toggled[flag];
}

/** The answer to a token refresh may lack some fields of the user. This adds their earlier values. */
function withKnown(auth: Auth, before: Auth | null | undefined): Auth {
  const isSame = auth.user && auth.user.id === before?.user?.id;
  return isSame ? { ...auth, user: { ...before?.user, ...auth.user } as AuthUser } : auth;
}
const homeRefused = `Your home can't be opened at the moment. Please restart the app later. If the problem continues, write to ${supportEmail}.`;
const changesInDoubt = 'Your last changes may not have been saved.';

/** Sends a sign-in or a token refresh. Does nothing while another one is running. */
function requestSession(
  state: State,
  path: 'login' | 'refresh-token',
  body: Record<string, string | null | undefined>,
): EffectMap | undefined {
  if (state.session.authRefreshInProgress) return;
  const attempt: AnyEvent = [
    'http',
    {
      request: accountRequest(path, body),
      success: answer => dispatch(['auth-refresh-success', answer]),
      error: () => dispatch(['session-refused']),
      // Until the backend clearly accepts or refuses the sign-in, the request is
      // repeated, and the launch waits.
      isAnswer: isConclusiveSignInAnswer,
    },
  ];
  return { 'dispatch-n': [attempt, ['auth-refresh-in-progress', true]] };
}

export const authEvents = {
  auth: () => ({ 'async-flow': authFlow }),
  'auth-check': ({ state }) => {
    const { biometricEnabled, shortAuthEnabled } = state.store;
    const refreshToken = state.keystore[refreshTokenName];
    // The previous user may have signed out while offline: make sure that their push notifications end.
    if (!refreshToken) return { 'dispatch-n': [['auth-none'], ['delete-push-token']] };
    // If the app is deleted and installed again, iOS keeps the refresh token, but not `biometricEnabled`. So
    // a copy of that setting is stored with the token.
    if ((biometricEnabled || state.keystore[biometricName]) && offers.biometricSignIn)
      // Earlier versions of the app did not store this setting in the secure store, so store it now.
      return { dispatch: ['auth-with-biometric'], 'store-to-keystore': { [biometricName]: 'true' } };
    return { dispatch: shortAuthEnabled ? ['auth-none'] : ['auth-refresh', { refreshToken }] };
  },
  'auth-with-biometric': ({ state }) => {
    const email = state.store.emailFieldValue;
    const storedPassword = state.keystore[password];
    if (!email || !storedPassword) return { dispatch: ['auth-none'] };
    return {
      'ask-biometric': {
        passed: ['auth-login', { email, password: storedPassword }],
        refused: ['auth-none'],
      },
    };
  },

  'auth-refresh': ({ state }, { refreshToken }) =>
    requestSession(state, 'refresh-token', { 'refresh-token': refreshToken }),
  'auth-login': ({ state }, login) => requestSession(state, 'login', { ...login }),
  'auth-refresh-success': (_, answer) => ({
    'dispatch-n': authOf(answer)
      ? [
          ['store-auth', answer],
          ['auth-refresh-in-progress', false],
        ]
      : [['session-refused']],
  }),
  'auth-refresh-in-progress': ({ db }, isInProgress) => {
    db.session.authRefreshInProgress = isInProgress;
  },

  'store-auth': ({ db, state }, answer) => {
    const newAuth = authOf(answer);
    const auth = newAuth && withKnown(newAuth, state.store.auth);
    db.store.auth = auth;
    db.keystore[refreshTokenName] = auth?.refreshToken ?? null;
    return {
      'store-to-async-storage': { auth: auth && { user: auth.user } },
      'store-to-keystore': { [refreshTokenName]: auth?.refreshToken ?? null },
      'share-session': auth,
      'dispatch-n': answer
        ? [
            ['apollo-init'],
            ['check-updates', clientVersions(answer)],
            offers.supportChat && ['intercom', 'register-user', auth?.user],
          ]
        : undefined,
    };
  },
  'tokens-renewed': ({ db, state }, result) => {
    const auth = { ...state.store.auth, ...withKnown(authOfResult(result), state.store.auth) };
    db.store.auth = auth;
    db.keystore[refreshTokenName] = auth.refreshToken;
    return { 'store-to-keystore': { [refreshTokenName]: auth.refreshToken ?? null }, 'share-session': auth };
  },
  'check-updates': (_, { requiredVersion, latestVersion }) => {
    if (isNewerVersion(requiredVersion, buildVersion))
      return { dispatch: ['toggle', 'showHardUpgradePrompt', true] };
    if (isNewerVersion(latestVersion, buildVersion))
      return { dispatch: ['toggle', 'showUpgradePrompt', true] };
  },
  'signin-success': ({ db, state }, answer) => {
    const auth = authOf(answer);
    if (!auth) return;
    db.session.isEndedByBackend = false;
    delete db.session.refusedUserId;
    // Find out who used the app before. A user without an account can log in without signing out first: then
    // `auth` still contains that user. If nobody was signed in, take the user who last selected a home.
    const previousUserId = state.store.auth?.user?.id ?? state.store.selectedPropertyUserId;
    const isOtherUser = previousUserId && previousUserId !== auth.user?.id;
    if (isOtherUser) forgetUser(db);
    // The same user may have had no account until now. So clear `anonymous`: the backend's answers set it
    // again.
    else if (db.store.auth?.user) delete db.store.auth.user.anonymous;
    return {
      'dispatch-n': isOtherUser
        ? [
            ['delete-push-token'],
            ['clear-asset-history'],
            ['apollo-empty'],
            offers.supportChat && ['intercom', 'logout'],
          ]
        : undefined,
      'async-flow': bootFlow(['auth-refresh-success', answer]),
    };
  },
  'account-created-late': ({ state }, answer) => {
    const result = signInResultOf(answer.body);
    // If another user has signed in since the account was created, ignore the answer.
    if (!result || result.user.id !== state.store.auth?.user?.id) return;
    const { user, ...tokens } = result;
    return {
      'dispatch-n': [
        ['tokens-renewed', tokens],
        ['get-initial-data'],
        ['modal', `Your account was created, with the email address ${user.email}.`],
      ],
    };
  },
  'account-found': ({ db }) => {
    const user = db.store.auth?.user;
    if (!user) return;
    Object.assign(user, { anonymous: false, email: meIn(db)?.email ?? user.email });
    return { 'store-to-async-storage': { auth: { user: { ...user } } } };
  },

  // The app goes on without a signed-in user. This clears only the state, not the secure store, so that the
  // next launch can sign the user in.
  'auth-none': ({ db }) => {
    db.session.contentLoading = false;
    db.session.authRefreshInProgress = false;
    db.store.auth = null;
    db.keystore[password] = null;
    db.keystore[refreshTokenName] = null;
  },
  'done-auth-check': ({ db }) => {
    db.session.authCheckFinished = true;
  },
  'apollo-init': () => ({ apollo: 'reset-client' }),
  'apollo-empty': () => ({ apollo: 'empty!' }),

  'set-biometric-enabled': ({ db }, biometricEnabled) => {
    db.store.biometricEnabled = biometricEnabled;
    return {
      'store-to-async-storage': { biometricEnabled },
      'store-to-keystore': { [biometricName]: biometricEnabled ? 'true' : null },
    };
  },
  'set-short-auth-enabled': ({ db }, shortAuthEnabled) => {
    db.store.shortAuthEnabled = shortAuthEnabled;
    return { 'store-to-async-storage': { shortAuthEnabled } };
  },
  'store-email-field-value': ({ db }, emailFieldValue) => {
    db.store.emailFieldValue = emailFieldValue;
    return { 'store-to-async-storage': { emailFieldValue } };
  },
  'store-password-field-value': ({ db }, value) => {
    db.keystore[password] = value;
    return { 'store-to-keystore': { [password]: value } };
  },

  'session-refused': ({ db, state }, wasSaving = false) => {
    const { authCheckFinished, toggled } = state.session;
    if (toggled.isDeletionUnanswered) return { dispatch: ['account-deleted'] };
    // Users without an account cannot log in again. So keep their refresh token: if the refusal was a
    // mistake, the next launch opens their home again.
    const isWithoutAccount = isAnonymous(state);
    const end: AnyEvent = authCheckFinished ? ['logout', { forget: !isWithoutAccount }] : ['auth-none'];
    const { emailFieldValue, auth } = state.store;
    if (isWithoutAccount) db.session.refusedUserId = auth?.user?.id;
    // This message must follow `end`, because a sign-out removes earlier messages.
    const warning: AnyEvent | false = wasSaving && ['modal', changesInDoubt];
    // A user without an account cannot log in, so a message says that the home can't be opened. But if an
    // e-mail address is stored, the user may have created an account, and the answer was lost. Then the app
    // shows the login form with that address.
    if (isWithoutAccount && !emailFieldValue) return { 'dispatch-n': [end, ['modal', homeRefused], warning] };
    db.session.isEndedByBackend = true;
    const email = isWithoutAccount ? emailFieldValue : auth?.user?.email;
    return { 'dispatch-n': [end, email ? ['store-email-field-value', email] : null, warning] };
  },
  'sign-out': ({ state }) =>
    state.session.toggled.maySignOutNow ? { dispatch: ['logout'] } : { 'await-saves': true },
  'sign-out-waits': ({ db }) => {
    db.session.toggled.isSigningOut = true;
  },
  'sign-out-delayed': ({ db, state }) => {
    if (state.session.toggled.isSigningOut) db.session.toggled.maySignOutNow = true;
  },
  'stay-signed-in': ({ db }) => {
    db.session.toggled.isSigningOut = false;
    db.session.toggled.maySignOutNow = false;
    db.session.toggled.showLogoutPrompt = false;
  },
  'saves-awaited': ({ state }, isAllSaved) => {
    if (state.session.toggled.isSigningOut) return { dispatch: [isAllSaved ? 'logout' : 'stay-signed-in'] };
  },
  logout: ({ db }, { forget } = { forget: true }) => {
    db.keystore[password] = null;
    forgetUser(db);
    db.session.authRefreshInProgress = false;
    return {
      'clear-image-caches': true,
      'dispatch-n': [
        // Needs the tokens that the next events clear.
        ['delete-push-token'],
        forget ? ['store-auth', null] : ['auth-none'],
        ['clear-asset-history'],
        ['apollo-empty'],
        ['set-biometric-enabled', false],
        ['set-short-auth-enabled', false],
        offers.supportChat && ['intercom', 'logout'],
      ],
      'store-to-keystore': { [password]: null },
    };
  },
} satisfies StorePart['events'];

/** How long the user has to wait for running saves before they can sign out without them. */
const SIGN_OUT_TIMEOUT_MS = 10_000;
let signOutTimer: ReturnType<typeof setTimeout> | undefined;

export const authEffects = {
  'share-session': auth => {
    if (auth) setAnalyticsUserId(auth.user?.id);
    else forgetDeepLinkUser();
    setSharedUserDefault('auth', auth ? `Bearer ${auth.authToken}` : null);
  },
  'ask-biometric': async ({ passed, refused }) => {
    const { success } = await biometricPrompt();
    dispatch(success ? passed : refused);
  },
  'await-saves': async () => {
    if (!hasPendingSaves()) return dispatch(['logout']);
    dispatch(['sign-out-waits']);
    // The timer of a cancelled sign-out may still be running.
    clearTimeout(signOutTimer);
    const timer = setTimeout(() => dispatch(['sign-out-delayed']), SIGN_OUT_TIMEOUT_MS);
    signOutTimer = timer;
    const isAllSaved = await waitForSaves();
    // Ignore the result if a newer sign-out has begun in the meantime, perhaps that of the next user.
    if (timer === signOutTimer) dispatch(['saves-awaited', isAllSaved]);
  },
  'clear-image-caches': () => {
    Image.clearDiskCache();
    Image.clearMemoryCache();
  },
} satisfies StorePart['effects'];
