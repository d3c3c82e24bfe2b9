/**
 * What a build is told from outside: environment variables, also from Expo's `.env` files. With none of
 * them set, everything runs against the local backend and outside services only log.
 *
 * Runs while building (Metro, Expo, jest); the app gets the result as the module `build-settings`.
 */
import { environmentOf, isRendoEnvironment } from './environments';

const links = [
  'add-items-offline',
  'add-own-content',
  'app-store',
  'app-store-id',
  'contact',
  'facebook',
  'faq',
  'instagram',
  'linkedin',
  'nameplate-help',
  'zuzuziro',
  'play-store',
  'privacy',
  'quick-start',
  'share-app',
  'terms-of-use',
  'thumbtack',
  'twitter',
] as const;
export type LinkKey = (typeof links)[number];

export interface BuildSettings {
  environment: string;
  /** The source revision: 40 hex digits. */
  commit: string;
  /** No slash at its end. */
  apiUrl: string;
  googleMapsApiKey: string | null;
  /** Where addresses are looked up. Without a key that is the backend, whose local form answers. */
  geocodingUrl: string;
  /** The support chat's app and its key for this system; without them chat only logs. */
  intercomAppId: string | null;
  intercomAndroidKey: string | null;
  intercomIosKey: string | null;
  /** Whether the deep-link service has its key, and Firebase its file; the native projects hold them. */
  hasBranchKey: boolean;
  hasFirebaseFile: { android: boolean; ios: boolean };
  sentryDsn: string | null;
  /** Development builds report here, or nowhere. */
  sentryDsnDevelopment: string | null;
  iosAppGroup: string;
  supportEmail: string;
  /** Every home has this contact among its service providers; no user added it. */
  rendoSupportEmail: string;
  /** The product's web app, to which texts about an item link. No slash at its end. */
  webAppUrl: string;
  /** A professional's link is this address, a slash and ten digits. */
  proLinkUrl: string;
  /** The host name of the web shop whose offers the promotions are, and whose customers have an account. */
  partnerShop: string;
  /** Links that begin with it open in the shopping app, where parts are bought. */
  shoppingAppScheme: string;
  /** The domain of the parts partner's site: only links to it count as its pages. */
  partsSite: string;
  /** The appliance maker's own store, and the code that invites to it. No slash at the address's end. */
  promoStoreUrl: string;
  promoInvitationCode: string;
  links: Partial<Record<LinkKey, string>>;
  /** The least important lines that are written: trace, debug, info, warn, error. */
  logLevel: string;
}

type Variables = Record<string, string | undefined>;

export function readSettings(env: Variables, commit = '0'.repeat(40)): BuildSettings {
  const environment = env.APP_ENVIRONMENT || 'abodely-production';
  environmentOf(environment);
  const edition = isRendoEnvironment(environment) ? 'rendo' : 'abodely';

  const apiUrl = (env.API_URL || 'http://localhost:4000').replace(/\/+$/, '');

  const linkOf = (key: LinkKey) => {
    const given = env[`LINK_${key.toUpperCase().replaceAll('-', '_')}`];
    if (given) return given;
    if (key === 'app-store-id') return '0';
    // The local backend has a page for each.
    return `${apiUrl}/site/${key}`;
  };

  return {
    environment,
    commit: env.APP_COMMIT || commit,
    apiUrl,
    googleMapsApiKey: env.GOOGLE_MAPS_API_KEY || null,
    geocodingUrl: env.GEOCODING_URL || (env.GOOGLE_MAPS_API_KEY ? 'https://maps.googleapis.com' : apiUrl),
    intercomAppId: env.INTERCOM_APP_ID || null,
    intercomAndroidKey: env.INTERCOM_ANDROID_KEY || null,
    intercomIosKey: env.INTERCOM_IOS_KEY || null,
    hasBranchKey: Boolean(env.BRANCH_KEY),
    hasFirebaseFile: {
      android: Boolean(env.GOOGLE_SERVICES_JSON),
      ios: Boolean(env.GOOGLE_SERVICE_INFO_PLIST),
    },
    sentryDsn: env.SENTRY_DSN || null,
    sentryDsnDevelopment: env.SENTRY_DSN_DEVELOPMENT || null,
    iosAppGroup: env.IOS_APP_GROUP || `group.example.${edition}`,
    supportEmail: env.SUPPORT_EMAIL || `support@${edition}.example`,
    rendoSupportEmail: env.RENDO_SUPPORT_EMAIL || 'support@rendo.example',
    webAppUrl: (env.WEB_APP_URL || `https://app.${edition}.example`).replace(/\/+$/, ''),
    proLinkUrl: (env.PRO_LINK_URL || `${apiUrl}/pro`).replace(/\/+$/, ''),
    partnerShop: env.PARTNER_SHOP || 'shop.example',
    shoppingAppScheme: env.SHOPPING_APP_SCHEME || 'com.amazon.mobile.shopping.web',
    partsSite: env.PARTS_SITE || 'parts.example',
    promoStoreUrl: (env.PROMO_STORE_URL || 'https://store.example').replace(/\/+$/, ''),
    promoInvitationCode: env.PROMO_INVITATION_CODE || (edition === 'rendo' ? 'QUILMA' : 'BRASTEN'),
    links: Object.fromEntries(
      links.filter(key => edition === 'abodely' || key !== 'nameplate-help').map(key => [key, linkOf(key)]),
    ),
    logLevel: env.LOG_LEVEL || 'info',
  };
}
