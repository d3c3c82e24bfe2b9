import { keystoreNames } from '@/device/keystore';
import { selectedPropertyLoads } from '@/features/properties/selection';
import { dispatch, type Flow, type StorePart } from '@/store';
import { precacheAssets } from '@/ui/precache';
import packageLicenses from './licenses.json';

/** The notices of one open-source package. */
export interface License {
  licenses?: string;
  repository?: string;
  licenseUrl?: string;
  parents?: string;
}
export interface UrlRoute {
  route: string;
  params: Record<string, string | undefined>;
}

declare module '@/store' {
  interface State {
    /** By package name and version. */
    licenses?: Record<string, License>;
  }
  interface Events {
    init: [];
    boot: [];
    precache: [];
    'precache-done': [];
    'tutorial-check': [];
    'increment-app-opened-count': [];
    'reset-app-opened-count': [];
    'set-first-app-launch-property': [];
    'match-url-route': [];
    'url-route-matched': [route: UrlRoute | null];
    'get-licenses': [];
    'on-set-licenses': [{ licenses: Record<string, License> }];
    'done-loading': [];
    'boot-error': [];
  }
  interface Effects {
    /** Loads pictures and fonts ahead of their first use. The launch does not wait for it. */
    'precache-assets': true;
    'read-licenses-file': true;
  }
}

/** From nothing to the home of a signed-in user; or, when a store or a first load fails, to sign-in. */
export const bootFlow: Flow = {
  id: 'boot-flow',
  firstEvent: ['boot'],
  rules: [
    {
      when: 'seen?',
      events: ['boot'],
      dispatch: [
        ['precache'],
        ['get-store'],
        [
          'get-keystore-key-n',
          [keystoreNames.password, keystoreNames.deviceUuid, keystoreNames.refreshToken],
        ],
      ],
    },
    {
      when: 'seen-all-of?',
      events: ['get-store-success', 'get-keystore-success'],
      dispatch: [
        ['tutorial-check'],
        ['increment-app-opened-count'],
        ['setup-segment'],
        ['sentry', 'setup'],
        ['auth'],
        ['tracking-permissions-status'],
        ['match-url-route'],
        ['get-licenses'],
      ],
    },
    { when: 'seen?', events: ['apollo-init'], dispatch: [['get-initial-data']] },
    {
      when: 'seen-all-of?',
      events: ['get-initial-data-success', 'url-route-matched'],
      dispatch: [['selected-property-check']],
    },
    { when: 'seen?', events: ['property-selected'], dispatch: [...selectedPropertyLoads] },
    {
      when: 'seen-all-of?',
      events: ['get-asset-groups-success'],
      dispatch: [['branch-subscribe'], ['app-register']],
      halt: true,
    },
    {
      when: 'seen-any-of?',
      events: ['auth-none', 'get-properties-empty', 'get-asset-groups-success'],
      dispatch: [['done-loading'], ['get-properties'], ['fetch-change-parent-screen-data']],
    },
    {
      when: 'seen-any-of?',
      events: ['get-store-error', 'get-keystore-error', 'get-initial-data-error', 'get-asset-groups-error'],
      dispatch: [['done-loading'], ['logout']],
      halt: true,
    },
  ],
};

export const bootEvents = {
  init: ({ db, newId }) => {
    Object.assign(db.session, {
      online: true,
      contentLoading: true,
      id: newId(),
      bootError: null,
      appState: 'active',
      contentOutdated: false,
      deviceInfo: { applicationName: 'rendoapp' },
    });
    return { 'async-flow': bootFlow };
  },
  boot: () => {},
  precache: () => ({ 'precache-assets': true }),
  'precache-done': () => {},
  'tutorial-check': ({ state }) =>
    state.store.firstLaunchTutorialSeen
      ? { dispatch: ['toggle', 'firstLaunchTutorialSeen', true] }
      : undefined,
  // Writes the store only: during a launch the state keeps the count that the launch began with.
  'increment-app-opened-count': ({ state }) => ({
    'store-to-async-storage': { appOpenedCount: (state.store.appOpenedCount ?? 0) + 1 },
  }),
  'reset-app-opened-count': ({ db }) => {
    db.store.appOpenedCount = 0;
    return { 'store-to-async-storage': { appOpenedCount: 0 } };
  },
  'set-first-app-launch-property': () => ({
    'store-to-async-storage': { firstAppLaunch: false },
    dispatch: ['toggle', 'firstAppLaunch', false],
  }),
  // No address opens the app at a route of its own yet; deep links come later in the launch.
  'match-url-route': () => ({ dispatch: ['url-route-matched', null] }),
  'url-route-matched': ({ db }, route) => {
    if (route) db.session.urlRoute = route;
  },
  'get-licenses': () => ({ 'read-licenses-file': true }),
  'on-set-licenses': ({ db }, { licenses }) => {
    db.licenses = licenses;
  },
  'done-loading': ({ db }) => {
    db.session.contentLoading = false;
  },
  'boot-error': ({ db }) => {
    db.session.bootError = true;
  },
} satisfies StorePart['events'];

export const bootEffects = {
  'precache-assets': () => {
    precacheAssets().then(() => dispatch(['precache-done']));
  },
  'read-licenses-file': () => dispatch(['on-set-licenses', { licenses: packageLicenses }]),
} satisfies StorePart['effects'];
