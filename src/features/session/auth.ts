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
    /** null forgets who was signed in. */
    'store-auth': [answer: HttpAnswer | null];
    /** A request found the auth token expired and got new ones. */
    'tokens-renewed': [Omit<SignInResult, 'user'> & Partial<SignInResult>];
    'check-updates': [ClientVersions];
    /** A sign-in or sign-up screen got this answer. One that names nobody starts nothing. */
    'signin-success': [answer: HttpAnswer];
    /** Who was in without an account has one, and has gone on meanwhile: all open screens would close. */
    'account-created-late': [answer: HttpAnswer];
    /** The home shows, and its user has an account that the session did not know of. */
    'account-found': [];
    'auth-none': [];
    'done-auth-check': [];
    'apollo-init': [];
    'apollo-empty': [];
    'set-biometric-enabled': [boolean];
    'set-short-auth-enabled': [boolean];
    'store-email-field-value': [string];
    'store-password-field-value': [string | null];
    /** The backend accepts none of the session's tokens any more, or not what a launch signs in with. */
    'session-refused': [];
    /**
     * As the user wishes: once all is saved. Whoever cancels it before, or has something that was not saved, stays. When
     * it takes long, a second wish ends the wait.
     */
    'sign-out': [];
    'sign-out-waits': [];
    'sign-out-delayed': [];
    'stay-signed-in': [];
    'saves-awaited': [isAllSaved: boolean];
    /** At once. Without `forget` the secure store keeps its refresh token, for the next launch. */
    logout: [options?: { forget: boolean }];
  }
  interface Effects {
    /** The session's tokens as the iOS extension and analytics need them; null at sign-out. */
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

/** All other flags are about somebody's screens and end with the session. */
const flagsOfTheDevice: ReadonlySet<keyof Flags> = new Set([
  'firstLaunchTutorialSeen',
  'isLandscapeOrientation',
  'showHardUpgradePrompt',
  'showUpgradePrompt',
]);

/** What the user typed, saw and had open. */
function forgetUser(db: State): void {
  db.forms = {};
  db.outline = undefined;
  db.session.comingProperty = null;
  delete db.session.lostProperty;
  db.session.content = null;
  db.session.modal = null;
  delete db.session.waitingMessages;
  db.session.updatesFilter = undefined;
  for (const flag of Object.keys(db.session.toggled) as (keyof Flags)[])
    if (!flagsOfTheDevice.has(flag)) delete db.session.toggled[flag];
}

/** An answer to a refresh need not name all that is known of the user, such as whether they have an account. */
function withKnown(auth: Auth, before: Auth | null | undefined): Auth {
  const isSame = auth.user && auth.user.id === before?.user?.id;
  return isSame ? { ...auth, user: { ...before?.user, ...auth.user } as AuthUser } : auth;
}
const homeRefused = `Your home can't be opened at the moment. Please restart the app later. If the problem continues, write to ${supportEmail}.`;

/** Does nothing while another sign-in or refresh runs: that one decides. */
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
      // Only the backend says that nobody is signed in. Until it has, the launch waits.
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
    // Signed out, maybe without a connection: the last user's notifications still have to end.
    if (!refreshToken) return { 'dispatch-n': [['auth-none'], ['delete-push-token']] };
    // On iOS the token outlives the app's removal, and the store does not: the copy beside the token goes on guarding it.
    if ((biometricEnabled || state.keystore[biometricName]) && offers.biometricSignIn)
      // Earlier versions made no copy.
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
    // Who has no account logs in to another one without signing out first, and a launch can end without its user.
    const previousUserId = state.store.auth?.user?.id ?? state.store.selectedPropertyUserId;
    const isOtherUser = previousUserId && previousUserId !== auth.user?.id;
    if (isOtherUser) forgetUser(db);
    // Whoever signs in has an account, unless the answer says otherwise.
    else if (db.store.auth?.user) delete db.store.auth.user.anonymous;
    return {
      'dispatch-n': isOtherUser
        ? [['delete-push-token'], ['clear-asset-history'], ['apollo-empty']]
        : undefined,
      'async-flow': bootFlow(['auth-refresh-success', answer]),
    };
  },
  'account-created-late': ({ state }, answer) => {
    const result = signInResultOf(answer.body);
    // Somebody else may have signed in meanwhile.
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

  // Nobody is signed in, in this launch: the secure store keeps what it has, for the next one.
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

  'session-refused': ({ db, state }) => {
    const { authCheckFinished, toggled } = state.session;
    if (toggled.isDeletionUnanswered) return { dispatch: ['account-deleted'] };
    // Who has no account could never log in again. Should the refusal be a mistake, the next launch finds the home.
    const isWithoutAccount = isAnonymous(state);
    const end: AnyEvent = authCheckFinished ? ['logout', { forget: !isWithoutAccount }] : ['auth-none'];
    const { emailFieldValue, auth } = state.store;
    // The answer to a registration may have been lost: its address is stored by then.
    if (isWithoutAccount && !emailFieldValue) return { 'dispatch-n': [end, ['modal', homeRefused]] };
    db.session.isEndedByBackend = true;
    const email = isWithoutAccount ? emailFieldValue : auth?.user?.email;
    return { 'dispatch-n': email ? [end, ['store-email-field-value', email]] : [end] };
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

/** How long a person waits for what is being saved before they may sign out without it. */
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
    // One that was cancelled may still wait.
    clearTimeout(signOutTimer);
    signOutTimer = setTimeout(() => dispatch(['sign-out-delayed']), SIGN_OUT_TIMEOUT_MS);
    dispatch(['saves-awaited', await waitForSaves()]);
  },
  'clear-image-caches': () => {
    Image.clearDiskCache();
    Image.clearMemoryCache();
  },
} satisfies StorePart['effects'];
