/** What this build is, where it reports to, and what its edition offers. Constant for the life of the app. */
import settings from 'build-settings';
import { NativeModules, Platform } from 'react-native';
import type { LogLevel } from '@/lib/log';
import { environmentOf, isRendoEnvironment } from './environments';
import type { LinkKey } from './settings';

export type { LinkKey };

const environment = environmentOf(settings.environment);

/** To choose a value by edition use `byEdition`, to ask for an ability `offers`. */
export const isRendoEdition = isRendoEnvironment(settings.environment);
export const byEdition = <T>(values: { abodely: T; rendo: T }): T =>
  isRendoEdition ? values.rendo : values.abodely;

/** Client application id, as the backend knows it. */
export const buildApp = environment.app;
/** The product's name in texts. */
export const buildAppName = environment.appName;
/** The edition's name. */
export const editionName = environment.name;
export const buildVersion = environment.version;
export const buildCommit = settings.commit;
export const buildRelease = `${buildVersion}-${environment.stage}`;
export const buildReleaseShort = `${buildRelease}-${buildCommit.slice(0, 6)}`;
export const isDevBuild = __DEV__;
export const buildLogLevel = settings.logLevel as LogLevel;
export const appDisplayName = () => buildAppName.charAt(0).toUpperCase() + buildAppName.slice(1);

const features = environment.features;
/** What a user of this edition can do. Screens ask this, not which edition it is. */
export const offers = {
  /** The in-app support chat; without it people write an e-mail. */
  supportChat: !features['disable-intercom'],
  proPortal: !features['disable-pro-portal'],
  /** Tiles that search for an item at retailers. */
  assetSearch: !features['disable-asset-search'],
  /** Suggestions while a model number is typed. */
  modelMatches: !features['disable-model-fuzzy-match'],
  /** Questions to other owners of an item. */
  askQuestion: features['enable-ask-question'],
  barCodeReader: features['enable-bar-code-reader'],
  maintenanceTasks: features['enable-maintenance-tasks'],
  movableCards: features['movable-cards'],
  biometricSignIn: !isRendoEdition,
  /** Several photos are picked at once, where files are added. */
  severalPhotos: !isRendoEdition,
  /** Adding homes and switching between them. */
  severalHomes: !isRendoEdition,
  /** Sharing a home, handing it over and deleting it. Without, only its address and name can be changed. */
  homeManagement: !isRendoEdition,
  /**
   * People have an account from the edition's web shop, or make one and confirm its address by mail. They are
   * asked which before they sign in.
   */
  accountConfirmation: isRendoEdition,
  /** Promotions from the backend. */
  promos: isRendoEdition,
};

/**
 * A phone cannot reach the developer's "localhost". It loaded this bundle from the developer's machine, so
 * the local backend is there too.
 */
function reachable(url: string): string {
  if (!__DEV__ || Platform.OS === 'web') return url;
  const bundleUrl: string = NativeModules.SourceCode?.getConstants().scriptURL ?? '';
  const devMachine = /^https?:\/\/(\[.+?\]|[^:/]+)/.exec(bundleUrl)?.[1];
  return devMachine ? url.replace('//localhost', `//${devMachine}`) : url;
}

const apiUrl = reachable(settings.apiUrl);
/** Where this build reports to. The log leaves the secrets out. */
export const config = {
  /** No slash at its end. */
  'api-url': apiUrl,
  'graphql-endpoint': `${apiUrl}/graphql/2022-06-06`,
  /** Secret. */
  'google-maps-api-key': settings.googleMapsApiKey,
  'geocoding-url': reachable(settings.geocodingUrl),
  'hubspot-api-key': null,
  'hubspot-hub-id': null,
  /** The store that the app shares with its iOS extension. */
  'ios-userdefaults-suitename': settings.iosAppGroup,
  /** The environment's name in crash reports. */
  name: environment.stage,
  'intercom-app-id': settings.intercomAppId,
  /** Secret. */
  'intercom-api-key': Platform.OS === 'ios' ? settings.intercomIosKey : settings.intercomAndroidKey,
  /** Holds a secret. */
  'sentry-dsn': isDevBuild ? settings.sentryDsnDevelopment : settings.sentryDsn,
};
export const configValue = <K extends keyof typeof config>(key: K) => config[key];

/** Every own build holds these services' libraries, but without a key it leaves them alone. */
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
/** Links, switched-on tracks, large titles, selection marks. */
export const editionAccentColor = byEdition({ abodely: '#00D5D0', rendo: '#E6831F' });
export const editionGradient = byEdition({
  abodely: ['#36CFBD', '#23B4C6', '#019EB7', '#028FBA'],
  rendo: ['#FFEB74', '#F5B12E', '#E6831F', '#C65D1A'],
} as const);

export const lifeBarGradient = ['#A6E867', '#BBE146', '#FFD538', '#BF7070', '#BF70B8'] as const;
