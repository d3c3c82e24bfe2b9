/*
 * Creates, shares, transfers and deletes homes. Who may use a home is stored in `Access` rows: a
 * new home starts with one owner row, invitations add pending rows without an account, and
 * accepting fills the account in. Functions that act for an account check its right to the record
 * before they change anything. After accesses change, `chooseDefaultHome` must run for the
 * affected accounts, because it reads those rows to decide whether the old default still holds.
 */
import { accountByEmail, normalizeEmail } from './accounts';
import { sendEmail } from './email';
import { createGroup } from './groups';
import { chooseDefaultHome, removeHome } from './household';
import { forgetNotifications } from './notifications';
import { Refusal } from './refusal';
import { findAuthorized } from './rights';
import {
  type Access,
  type Account,
  type Address,
  db,
  type Home,
  type ShareType,
  type Transfer,
} from './store';

/** The groups of every new home. A home needs at least one group, because each item is added to a group. */
const firstGroups = [
  'Kitchen',
  'Laundry',
  'Garage',
  'Living Room',
  'Office',
  'Mechanical',
  'Electronics',
  'Building Finishes',
  'Plants & Trees',
  'Pool',
  'Personal',
  'Everything Else',
];

/**
 * Null, undefined, an empty text and mere spaces all count as blank.
 */
const isBlank = (text: string | null | undefined) => !text?.trim();

export function createHome(account: Account, address: Address, nickname?: string | null): Home {
  // The locality `Springfield` gives "My home in Springfield". Without a locality, `trim` removes
  // the space left at the end.
  const name = isBlank(nickname) ? `My home in ${address.locality ?? ''}`.trim() : (nickname as string);
  const home = db.homes.add({ nickname: name, address, sponsor: sponsorFor(account) });
  // This row makes the account the owner. It has to exist before `chooseDefaultHome` below, which
  // finds homes through accesses.
  db.accesses.add({
    home: home.uuid,
    account: account.uuid,
    originator: account.uuid,
    recipientEmail: account.email,
    recipientFirstName: account.firstName,
    recipientLastName: account.lastName,
    shareType: 'owner',
    status: 'accepted',
  });
  // Each call reads the groups added so far to get the next sort order, so the list's order is
  // kept: Kitchen gets 0 and Everything Else 11.
  for (const group of firstGroups) createGroup(home, group);
  chooseDefaultHome(account.uuid);
  return home;
}

/** The professional, such as a real estate agent, who referred this user to the app, if any. */
const sponsorFor = (account: Account) =>
  db.referrals.all().find(referral => referral.referee === account.uuid && referral.kind === 'pro')
    ?.referrer ?? null;

export function updateHome(account: Account, id: string, address: Address, nickname?: string | null): Home {
  const home = findAuthorized(account, db.homes, id, 'change');
  // Address fields that are absent keep their old values, but a field given as null overwrites the
  // old one. A blank nickname keeps the current name.
  return db.homes.change(home, {
    address: { ...home.address, ...address },
    nickname: isBlank(nickname) ? home.nickname : (nickname as string),
  });
}

export function deleteHome(account: Account, id: string) {
  removeHome(findAuthorized(account, db.homes, id, 'own'));
}

// Sharing a home with other people

export function shareHome(
  account: Account,
  homeId: string,
  invitation: { email: string; firstName?: string | null; lastName?: string | null; shareType: ShareType },
): Access {
  const home = findAuthorized(account, db.homes, homeId, 'own');
  const email = normalizeEmail(invitation.email);
  if (invitation.shareType === 'owner') throw transferRequired();
  const names = {
    recipientFirstName: invitation.firstName ?? null,
    recipientLastName: invitation.lastName ?? null,
  };
  // An address has one access per home, so a repeated invitation changes the existing row. Its
  // account and status stay, and a member who has already accepted need not accept again. The
  // comparison is exact, hence the normalized address.
  const existing = db.accesses.where('home', home.uuid).find(access => access.recipientEmail === email);
  if (existing?.shareType === 'owner') throw new Refusal(409, 'This property is already yours.');
  sendEmail(email, `${account.firstName ?? account.email} shares "${home.nickname}" with you`);
  if (existing) return db.accesses.change(existing, { ...names, shareType: invitation.shareType });
  return db.accesses.add({
    ...names,
    home: home.uuid,
    account: null,
    originator: account.uuid,
    recipientEmail: email,
    shareType: invitation.shareType,
    status: 'pending',
  });
}

export function changeShare(account: Account, accessId: string, shareType: ShareType): Access {
  const access = findAuthorized(account, db.accesses, accessId, 'own');
  // Checks both the new and the current type: nobody becomes an owner this way, and the owner
  // cannot be turned into a mere member, which would leave the home without one.
  if (shareType === 'owner' || access.shareType === 'owner') throw transferRequired();
  return db.accesses.change(access, { shareType });
}

const transferRequired = () => new Refusal(400, 'To hand over a property, please transfer it.');

/** Ends a person's access to a home. Only the owner may do this, but members may end their own access. */
export function revokeShare(account: Account, accessId: string): Home {
  // The caller may pass either the id or the uuid. If the access is the caller's own, the right to
  // read is enough to end it; otherwise the caller must own the home.
  const own = db.accesses
    .where('account', account.uuid)
    .find(({ id, uuid }) => accessId === id || accessId === uuid);
  const access = findAuthorized(account, db.accesses, accessId, own ? 'read' : 'own');
  if (access.shareType === 'owner') throw new Refusal(400, 'The primary account holder cannot be removed.');
  db.accesses.remove(access);
  forgetNotifications(access);
  // Must follow the removal, or the lost home would still count. For a pending invitation the
  // account is null, and there is no default to choose.
  chooseDefaultHome(access.account);
  return db.homes.get(access.home) as Home;
}

/** Accepts an invitation on behalf of the invited person, who must already have an account. */
export function acceptShare(access: Access): Access {
  const member = accountByEmail(access.recipientEmail);
  if (!member) throw new Refusal(404, 'Nobody with this email address has an account yet.');
  const accepted = db.accesses.change(access, { account: member.uuid, status: 'accepted' });
  chooseDefaultHome(member.uuid);
  return accepted;
}

// Transferring a home to a new owner

export function requestTransfer(
  account: Account,
  homeId: string,
  to: { email: string; firstName?: string | null; lastName?: string | null; comment?: string | null },
) {
  const home = findAuthorized(account, db.homes, homeId, 'own');
  // An address may come with a display name before it: Ann <ann@example.com>.
  const email = normalizeEmail(/<([^<>]*)>[^<>]*$/.exec(to.email)?.[1] ?? to.email);
  if (email === account.email) throw new Refusal(400, 'This property is already yours.');
  // A new request replaces earlier ones, so a home has at most one open transfer.
  for (const pending of db.transfers.where('home', home.uuid)) db.transfers.remove(pending);
  sendEmail(email, `${account.firstName ?? account.email} is transferring "${home.nickname}" to you`);
  return db.transfers.add({
    home: home.uuid,
    email,
    firstName: to.firstName ?? null,
    lastName: to.lastName ?? null,
    comment: to.comment ?? null,
  });
}

export function cancelTransfer(account: Account, homeId: string): Home {
  const home = findAuthorized(account, db.homes, homeId, 'own');
  for (const pending of db.transfers.where('home', home.uuid)) db.transfers.remove(pending);
  return home;
}

/**
 * Makes the recipient of the transfer the owner of the home. The previous owner loses access to it, and all
 * other members keep theirs.
 */
export function acceptTransfer(transfer: Transfer) {
  const accesses = db.accesses.where('home', transfer.home);
  const owner = accesses.find(access => access.shareType === 'owner');
  const newOwner = accountByEmail(transfer.email);
  // Both are checked before the first change, so a refusal leaves all accesses as they were.
  if (!owner || !newOwner) throw new Refusal(404, 'Nobody with this email address has an account yet.');
  // Removes the recipient's own membership or invitation. Otherwise the recipient would have two
  // rows for this home once the owner's row is rewritten.
  for (const access of accesses) {
    if (access.account === newOwner.uuid || access.recipientEmail === newOwner.email)
      db.accesses.remove(access);
  }
  // The owner's row is reused, which keeps its `shareType` and status, so the home is not left
  // without an owner row in between.
  db.accesses.change(owner, {
    account: newOwner.uuid,
    originator: newOwner.uuid,
    recipientEmail: newOwner.email,
    recipientFirstName: newOwner.firstName,
    recipientLastName: newOwner.lastName,
  });
  db.transfers.remove(transfer);
  // From here on `owner` has to stand for the previous owner, whose default home may need to
  // change as well.
  forgetNotifications(owner);
  chooseDefaultHome(newOwner.uuid);
  chooseDefaultHome(owner.account);
}
