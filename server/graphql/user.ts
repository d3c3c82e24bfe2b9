import { homesOf, itemsIn } from '../household';
import { notificationsOf } from '../notifications';
import { promotionsFor } from '../promotions';
import { notFound } from '../refusal';
import { roleIn } from '../rights';
import { type Account, db } from '../store';
import { nameId, nameUuid } from '../store/nameUuid';
import type { Context } from './context';
import { picture } from './picture';

/** Resolves a field that only the user may read. For everybody else the value is `forOthers`. */
const own =
  <Args>(resolve: (account: Account, args: Args, context: Context) => unknown, forOthers: unknown = null) =>
  (account: Account, args: Args, context: Context) =>
    account.uuid === context.account.uuid ? resolve(account, args, context) : forOthers;

const propertyRights = (account: Account) =>
  db.accesses.where('account', account.uuid).map(access => {
    const uuid = nameUuid(`right ${access.uuid}`);
    const { createdAt, updatedAt } = access;
    const property = db.homes.get(access.home);
    return { id: nameId('PropertyRight', uuid), uuid, createdAt, updatedAt, property, user: account };
  });

function property(account: Account, { propertyUuid }: { propertyUuid?: string }) {
  const home = db.homes.get(propertyUuid ?? account.defaultHome);
  if (home && roleIn(account, home)) return home;
  if (propertyUuid) throw notFound();
  return null;
}

/**
 * The fields of a user. Other users, such as those who get an invitation from this user, can read only the
 * names, the e-mail address and the picture.
 */
export const user = {
  personImage: (account: Account) => picture(account, 'person', account.personImageLink),
  /** Everybody gets this link, because the schema does not allow null. It reveals nothing but the uuid. */
  referralLink: (account: Account, _: unknown, { base }: Context) => `${base}/invite/${account.uuid}`,

  address: own(account => account.address),
  mobilePhone: own(account => account.mobilePhone),
  officePhone: own(account => account.officePhone),
  professionName: own(account => account.professionName),
  companyName: own(account => account.companyName),
  companyImage: own(account => picture(account, 'company', account.companyImageLink)),
  tagLine: own(account => account.tagLine),
  website: own(account => account.website),
  proReferralLinkPath: own(account => account.proReferralLinkPath),
  proReferralLink: own(({ proReferralLinkPath: path }, _, { base }) => path && `${base}/pro/${path}`),
  ordersLink: own((_account, _, { base }) => `${base}/orders`),

  property: own(property),
  propertyRights: own(propertyRights, []),
  propertyCount: own(account => homesOf(account).length, 0),
  assetCount: own(account => homesOf(account).reduce((sum, home) => sum + itemsIn(home).length, 0), 0),
  notifications: own((account, { limit }: { limit?: number }) => notificationsOf(account, limit), []),
  apps: own(account => account.apps, []),
  rendoPromoData: own(promotionsFor, []),
};
