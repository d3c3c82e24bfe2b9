/**
 * Reads the settings of a build from environment variables, including those in Expo's `.env` files. If none
 * is set, the app uses the local backend, and only logs what it would send to outside services.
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
  /**
   * The service that finds the address of a location. Without a Google Maps key, this is the URL of the
   * backend, because the local backend imitates the service.
   */
  geocodingUrl: string;
  /** The support chat's app id, and its key for each system. Builds without them have no chat. */
  intercomAppId: string | null;
  intercomAndroidKey: string | null;
  intercomIosKey: string | null;
  /** Whether this build has a Branch key and the Firebase files. The native projects hold the values. */
  hasBranchKey: boolean;
  hasFirebaseFile: { android: boolean; ios: boolean };
  sentryDsn: string | null;
  /**
   * For development builds, which never send crash reports. If this is set, the crash service's library logs
   * what it does.
   */
  sentryDsnDevelopment: string | null;
  iosAppGroup: string;
  supportEmail: string;
  /**
   * Every home has the support team among its service providers, with this e-mail address. The menu shows the
   * number of service providers without the support team.
   */
  rendoSupportEmail: string;
  /** The address of the product's web app. Texts about an item contain a link to it. No slash at its end. */
  webAppUrl: string;
  /** Each professional has a link for inviting customers: this address, a slash and ten digits. */
  proLinkUrl: string;
  /**
   * The host name of a partner's web shop. In the Rendo edition, the promotions are offers of this shop, and
   * its customers sign in to the app with their account from the shop.
   */
  partnerShop: string;
  /** The URL scheme of the shopping app in which users can buy parts. */
  shoppingAppScheme: string;
  /** The domain of the parts partner's website. A link counts as the partner's only if it has this domain. */
  partsSite: string;
  /** An appliance maker's online store, and the promotion code for it. No slash at the end of the URL. */
  promoStoreUrl: string;
  promoInvitationCode: string;
  links: Partial<Record<LinkKey, string>>;
  /** The lowest level that is logged: trace, debug, info, warn or error. */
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
    // By default, the link opens a page of the local backend.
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
