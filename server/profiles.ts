import { endTokens, normalizeEmail } from './accounts';
import { removeHome } from './household';
import { isPro } from './providers';
import { notFound, Refusal } from './refusal';
import { ownHomesOf } from './rights';
import { type Account, type Address, db, type Referral } from './store';

interface ProfileChange {
  email: string;
  firstName?: string | null;
  lastName?: string | null;
  address?: Address | null;
  mobilePhone?: string | null;
  officePhone?: string | null;
  professionName?: string | null;
  companyName?: string | null;
  tagLine?: string | null;
  website?: string | null;
  personImageLink?: string | null;
  companyImageLink?: string | null;
  proReferralLinkPath?: string | null;
}

const pictureFields = ['personImageLink', 'companyImageLink'];

/**
 * Changes the given fields of a profile. Null removes a picture, but leaves any other field unchanged.
 * Setting `proReferralLinkPath`, a link for inviting customers, makes the user a professional.
 */
export function updateAccount(account: Account, { email, ...change }: ProfileChange): Account {
  // Invitations and transfers are addressed to an e-mail address. A user who could simply change their
  // address could accept those of somebody else.
  if (normalizeEmail(email) !== account.email) throw new Refusal(400, 'The email address cannot be changed.');
  const path = change.proReferralLinkPath;
  if (path && !/^\d{10}$/.test(path)) throw new Refusal(400, 'Your Pro Link needs 10 digits.');
  if (
    path &&
    db.accounts.all().some(other => other.uuid !== account.uuid && other.proReferralLinkPath === path)
  ) {
    throw new Refusal(409, 'This Pro Link is already taken.');
  }
  const changes = Object.fromEntries(
    Object.entries(change).filter(([field, value]) =>
      pictureFields.includes(field) ? value !== undefined : value != null,
    ),
  );
  const changed = db.accounts.change(account, changes);
  if (isPro(changed) && !isPro(account)) sponsorOwnHomes(changed, changed);
  return changed;
}

/** Makes `pro` the professional for the owner's homes, except for homes that already have a professional. */
function sponsorOwnHomes(owner: Account, pro: Account) {
  for (const home of ownHomesOf(owner)) if (!home.sponsor) db.homes.change(home, { sponsor: pro.uuid });
}

/** Also deletes the homes that the user owns. Homes of other owners only lose a member. */
export function deleteAccount(account: Account): Account {
  for (const home of ownHomesOf(account)) removeHome(home);
  for (const access of db.accesses.where('account', account.uuid)) db.accesses.remove(access);
  for (const home of db.homes.where('sponsor', account.uuid)) db.homes.change(home, { sponsor: null });
  for (const notification of db.notifications.where('account', account.uuid))
    db.notifications.remove(notification);
  endTokens(account);
  db.accounts.remove(account);
  return account;
}

interface App {
  id: string;
  deviceToken?: string | null;
  platform?: string | null;
}

export function registerApp(account: Account, { id, deviceToken = null, platform = null }: App): App {
  const app = { id, deviceToken, platform };
  const others = account.apps.filter(other => other.id !== id);
  db.accounts.change(account, { apps: [...others, app] });
  return app;
}

export function removeDevice(account: Account, id: string): App {
  db.accounts.change(account, { apps: account.apps.filter(app => app.id !== id) });
  return { id };
}

/**
 * Stores who invited this user. A professional who has invited a user now looks after the user's own homes,
 * except for homes that already have a professional.
 */
export function refer(account: Account, referrerUuid: string, kind: string): Referral {
  const referrer = db.accounts.get(referrerUuid);
  if (!referrer || referrer.uuid === account.uuid) throw notFound();
  const referral =
    db.referrals.where('referrer', referrer.uuid).find(({ referee }) => referee === account.uuid) ??
    db.referrals.add({ referrer: referrer.uuid, referee: account.uuid, kind });
  if (kind === 'pro' && isPro(referrer)) sponsorOwnHomes(account, referrer);
  return referral;
}
