/**
 * The settings of this build: its names and version, the services that it uses, and what its edition offers.
 * They never change while the app runs.
 */
import settings from 'build-settings';
import { NativeModules, Platform } from 'react-native';
import type { LogLevel } from '@/lib/log';
import { environmentOf, isRendoEnvironment } from './environments';
import type { LinkKey } from './settings';

export type { LinkKey };

const environment = environmentOf(settings.environment);

/** Prefer `byEdition` to choose a value, and `offers` to check whether the edition has a feature. */
export const isRendoEdition = isRendoEnvironment(settings.environment);
export const byEdition = <T>(values: { abodely: T; rendo: T }): T =>
  isRendoEdition ? values.rendo : values.abodely;

/** Identifies the app to the backend. Both editions use the same value. */
export const buildApp = environment.app;
/** The app's name in texts, such as "The Rendo App". */
export const buildAppName = environment.appName;
/** The edition's name: "Abodely" or "Rendo". */
export const editionName = environment.name;
export const buildVersion = environment.version;
export const buildCommit = settings.commit;
export const buildRelease = `${buildVersion}-${environment.stage}`;
export const buildReleaseShort = `${buildRelease}-${buildCommit.slice(0, 6)}`;
export const isDevBuild = __DEV__;
export const buildLogLevel = settings.logLevel as LogLevel;
export const appDisplayName = () => buildAppName.charAt(0).toUpperCase() + buildAppName.slice(1);

const features = environment.features;
/** The features of this edition. Screens check these, not which edition it is. */
export const offers = {
  /** The in-app support chat; without it people write an e-mail. */
  supportChat: !features['disable-intercom'],
  proPortal: !features['disable-pro-portal'],
  /** Tiles that search for an item at retailers. */
  assetSearch: !features['disable-asset-search'],
  /** Suggestions while a model number is typed. */
  modelMatches: !features['disable-model-fuzzy-match'],
  /** Questions to other owners of the same product. */
  askQuestion: features['enable-ask-question'],
  barCodeReader: features['enable-bar-code-reader'],
  maintenanceTasks: features['enable-maintenance-tasks'],
  movableCards: features['movable-cards'],
  biometricSignIn: !isRendoEdition,
  /** Picking several photos at once when adding files. */
  severalPhotos: !isRendoEdition,
  /** Adding homes and switching between them. */
  severalHomes: !isRendoEdition,
  /** Sharing, handing over and deleting a home. Without this, users can only edit its name and address. */
  homeManagement: !isRendoEdition,
  /**
   * Users either have an account from the edition's web shop, or create one and confirm their e-mail address.
   * Before they sign in, they are asked which of the two applies.
   */
  accountConfirmation: isRendoEdition,
  /** Offers of the partner's web shop, such as free shipping. */
  promos: isRendoEdition,
};

/**
 * On a phone, "localhost" is the phone itself, but the local backend runs on the developer's machine. So this
 * replaces "localhost" by the address of that machine, from which the phone has loaded the app's code.
 */
function reachable(url: string): string {
  if (!__DEV__ || Platform.OS === 'web') return url;
  const bundleUrl: string = NativeModules.SourceCode?.getConstants().scriptURL ?? '';
  const devMachine = /^https?:\/\/(\[.+?\]|[^:/]+)/.exec(bundleUrl)?.[1];
  return devMachine ? url.replace('//localhost', `//${devMachine}`) : url;
}

const apiUrl = reachable(settings.apiUrl);
/** The services that this build uses. The secrets among these values are hidden in the log. */
export const config = {
  /** No slash at its end. */
  'api-url': apiUrl,
  'graphql-endpoint': `${apiUrl}/graphql/2022-06-06`,
  'google-maps-api-key': settings.googleMapsApiKey,
  'geocoding-url': reachable(settings.geocodingUrl),
  'hubspot-api-key': null,
  'hubspot-hub-id': null,
  /** The storage that the app shares with its iOS extension. */
  'ios-userdefaults-suitename': settings.iosAppGroup,
  /** The environment's name in crash reports. */
  name: environment.stage,
  'intercom-app-id': settings.intercomAppId,
  'intercom-api-key': Platform.OS === 'ios' ? settings.intercomIosKey : settings.intercomAndroidKey,
  /** The address for crash reports, which contains a key. */
  'sentry-dsn': isDevBuild ? settings.sentryDsnDevelopment : settings.sentryDsn,
};
export const configValue = <K extends keyof typeof config>(key: K) => config[key];

/**
 * Whether the build has the keys of these services. A service's library is in every build, but is not loaded
 * without its key.
 */
export const hasServiceKey = {
  deepLinks: settings.hasBranchKey,
  analytics: Platform.OS === 'ios' ? settings.hasFirebaseFile.ios : settings.hasFirebaseFile.android,
};

/** A web address or store id of this edition; undefined where the edition has no such page. */
export const editionLink = (key: LinkKey): string | undefined => {
  const link = settings.links[key];
  return link && reachable(link);
};

export const supportEmail = settings.supportEmail;
export const rendoSupportEmail = settings.rendoSupportEmail;
export const webAppUrl = settings.webAppUrl;
export const proLinkUrl = settings.proLinkUrl;
export const partnerShop = settings.partnerShop;
export const shoppingAppScheme = settings.shoppingAppScheme;
export const partsSite = settings.partsSite;
export const promoStoreUrl = settings.promoStoreUrl;
export const promoInvitationCode = settings.promoInvitationCode;

export const editionPrimaryColor = byEdition({ abodely: '#EB712F', rendo: '#EB9C1F' });
/** The colour of switches that are on, and of large titles. */
export const editionAccentColor = byEdition({ abodely: '#00D5D0', rendo: '#E6831F' });
export const editionGradient = byEdition({
  abodely: ['#36CFBD', '#23B4C6', '#019EB7', '#028FBA'],
  rendo: ['#FFEB74', '#F5B12E', '#E6831F', '#C65D1A'],
} as const);

export const lifeBarGradient = ['#A6E867', '#BBE146', '#FFD538', '#BF7070', '#BF70B8'] as const;
