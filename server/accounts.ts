import { createHash, randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';
import { sendEmail } from './email';
import { Refusal } from './refusal';
import { type Account, db, type Token } from './store';

const minute = 60_000;
const lifetimes = {
  auth: 60 * minute,
  refresh: 60 * 24 * 60 * minute,
  'verify-email': 7 * 24 * 60 * minute,
  'reset-password': 60 * minute,
} satisfies Record<Token['purpose'], number>;

/**
 * Characters. Longer addresses cannot receive e-mail. They are refused before the pattern is tested, because
 * the time that the test takes grows with the square of the length.
 */
const longestEmail = 254;
const emailForm = /^[^\s@<>]+@[^\s@<>]+\.[^\s@<>]{2,}$/;

export const normalizeEmail = (email: unknown) => {
  const text = typeof email === 'string' ? email.trim().toLowerCase() : '';
  if (text.length > longestEmail || !emailForm.test(text)) {
    throw new Refusal(400, 'Please enter a valid email address.');
  }
  return text;
};

export function hashPassword(password: string) {
  const salt = randomBytes(16);
  return `${salt.toString('base64')}:${scryptSync(password, salt, 32).toString('base64')}`;
}

function passwordFits(password: string, hash: string) {
  const [salt = '', expected = ''] = hash.split(':').map(part => Buffer.from(part, 'base64'));
  return timingSafeEqual(scryptSync(password, salt, 32), expected as Buffer);
}

const newPasswordHash = (password: unknown) => {
  if (typeof password !== 'string' || password.length < 6) {
    throw new Refusal(400, 'Password must be at least 6 characters long.');
  }
  return hashPassword(password);
};

export const accountByEmail = (email: string) => db.accounts.where('email', email)[0];

export const blankAccount = {
  passwordHash: null,
  anonymous: false,
  verified: false,
  trackingId: null,
  firstName: null,
  lastName: null,
  defaultHome: null,
  apps: [],
  professionName: null,
  companyName: null,
  tagLine: null,
  website: null,
  officePhone: null,
  mobilePhone: null,
  address: null,
  personImageLink: null,
  companyImageLink: null,
  proReferralLinkPath: null,
} satisfies Partial<Account>;

// Tokens for sessions and for the links in e-mails. Only their hashes are stored.

const tokenHash = (token: string) => createHash('sha256').update(token).digest('base64url');

function issueToken(account: Account, purpose: Token['purpose']) {
  const token = randomBytes(32).toString('base64url');
  const expiresAt = new Date(Date.now() + lifetimes[purpose]).toISOString();
  db.tokens.add({ account: account.uuid, purpose, hash: tokenHash(token), expiresAt });
  return token;
}

/** Compares with the real time, because a test that moves the clock of `now()` must not sign anybody out. */
const isAlive = ({ expiresAt }: Token) => expiresAt > new Date().toISOString();

const liveToken = (token: unknown, purpose: Token['purpose']) => {
  if (typeof token !== 'string') return undefined;
  const [row] = db.tokens.where('hash', tokenHash(token));
  return row?.purpose === purpose && isAlive(row) ? row : undefined;
};

export function accountOfToken(token: unknown, purpose: Token['purpose'] = 'auth') {
  return db.accounts.get(liveToken(token, purpose)?.account);
}

export function endTokens(account: Account, purposes?: Token['purpose'][]) {
  for (const token of db.tokens.where('account', account.uuid)) {
    if (!purposes || purposes.includes(token.purpose)) db.tokens.remove(token);
  }
}

function dropExpiredTokens(account: Account) {
  for (const token of db.tokens.where('account', account.uuid)) {
    if (!isAlive(token)) db.tokens.remove(token);
  }
}

/** Creates new tokens and returns the answer to a successful sign-in. */
export function startSession(account: Account) {
  dropExpiredTokens(account);
  return {
    'auth-token': issueToken(account, 'auth'),
    'refresh-token': issueToken(account, 'refresh'),
    'expires-in': lifetimes.auth / 1000,
    user: {
      id: account.id,
      email: account.email,
      'tracking-id': account.trackingId ?? account.uuid,
      anonymous: account.anonymous,
      'first-name': account.firstName,
      'last-name': account.lastName,
      'external-id': account.uuid,
      roles: [],
    },
  };
}

/**
 * Exchanges a refresh token for a new session. The old refresh token stays valid: if this answer gets lost,
 * the app still has only the old one. `user` contains fewer fields here than after a sign-in.
 */
export function refreshSession(refreshToken: unknown) {
  const account = accountOfToken(refreshToken, 'refresh');
  if (!account) throw new Refusal(401, 'Please log in again.');
  const session = startSession(account);
  const { id, email, 'tracking-id': trackingId } = session.user;
  return { ...session, user: { id, email, 'tracking-id': trackingId } };
}

// Signing in, registering and resetting the password

/** Failed sign-ins for each e-mail address. They are kept only in memory, so a restart resets the counts. */
const failures = new Map<string, { count: number; until: number }>();
const allowedFailures = 10;

export type SignInProblem = 'wrong' | 'unverified' | 'blocked';

export function signIn(emailText: unknown, password: unknown): Account | SignInProblem {
  const email = typeof emailText === 'string' ? emailText.trim().toLowerCase() : '';
  const earlierFailures = failures.get(email);
  if (earlierFailures && earlierFailures.until > Date.now() && earlierFailures.count >= allowedFailures)
    return 'blocked';

  const account = accountByEmail(email);
  if (
    !account?.passwordHash ||
    typeof password !== 'string' ||
    !passwordFits(password, account.passwordHash)
  ) {
    const count = earlierFailures && earlierFailures.until > Date.now() ? earlierFailures.count + 1 : 1;
    failures.set(email, { count, until: Date.now() + 5 * minute });
    return 'wrong';
  }
  failures.delete(email);
  return account.verified ? account : 'unverified';
}

interface Registration {
  email?: unknown;
  password?: unknown;
  'tracking-id'?: unknown;
}

/**
 * Creates an account, except in two cases:
 * - If the request comes from an anonymous account, this account gets the e-mail address and the password. It
 *   keeps its homes.
 * - If the address was registered before, but never verified, the new registration replaces the old one.
 */
export function register(
  details: Registration,
  requester: Account | undefined,
  mustVerify: boolean,
): Account {
  const email = normalizeEmail(details.email);
  const passwordHash = newPasswordHash(details.password);
  const existing = accountByEmail(email);
  if (existing && existing.uuid !== requester?.uuid && existing.verified) {
    throw new Refusal(409, 'An account with this email address already exists.');
  }
  if (requester?.anonymous) {
    if (existing && existing.uuid !== requester.uuid) forgetUnverified(existing);
    return db.accounts.change(requester, { email, passwordHash, anonymous: false, verified: true });
  }
  // The address may have been registered before, with another password. The confirmation link that was sent
  // then must not confirm the new password.
  if (existing) endTokens(existing);
  const trackingId = typeof details['tracking-id'] === 'string' ? details['tracking-id'] : null;
  const account = existing
    ? db.accounts.change(existing, { passwordHash, trackingId })
    : db.accounts.add({ ...blankAccount, email, passwordHash, trackingId, verified: !mustVerify });
  if (mustVerify) sendVerification(account);
  return account;
}

function forgetUnverified(account: Account) {
  endTokens(account);
  db.accounts.remove(account);
}

export function sendVerification(account: Account) {
  sendEmail(
    account.email,
    'Please confirm your email address',
    `/verify-email/${issueToken(account, 'verify-email')}`,
  );
}

export function verifyEmail(token: string) {
  const account = accountOfToken(token, 'verify-email');
  if (!account) return false;
  db.accounts.change(account, { verified: true });
  endTokens(account, ['verify-email']);
  return true;
}

export function sendPasswordReset(account: Account) {
  sendEmail(
    account.email,
    'Choose a new password',
    `/reset-password/${issueToken(account, 'reset-password')}`,
  );
}

/** Changes the password, and signs the user out on all devices in case somebody else knew the old one. */
export function resetPassword(token: string, password: unknown) {
  const account = accountOfToken(token, 'reset-password');
  if (!account) throw new Refusal(404, 'This link is no longer valid. Please ask for a new one.');
  db.accounts.change(account, { passwordHash: newPasswordHash(password), verified: true });
  endTokens(account);
}
