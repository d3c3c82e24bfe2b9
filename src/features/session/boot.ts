import { keystoreNames } from '@/device/keystore';
import type { AnyEvent, Flow, StorePart } from '@/store';
import { precacheAssets } from '@/ui/precache';

declare module '@/store' {
  interface Events {
    init: [];
    boot: [];
    precache: [];
    'tutorial-check': [];
    'increment-app-opened-count': [];
    'reset-app-opened-count': [];
    'done-loading': [];
  }
  interface Effects {
    /** Loads pictures and fonts before they are needed. The launch goes on without waiting for them. */
    'precache-assets': true;
  }
}

/**
 * The steps from the launch to the home of a signed-in user. At launch, the first event is `boot`. If nobody
 * is signed in, the flow stops halfway. The next sign-in then starts a new flow, whose first event contains
 * the backend's answer.
 */
export const bootFlow = (firstEvent: AnyEvent): Flow => ({
  id: 'boot-flow',
  firstEvent,
  rules: [
    {
      when: 'seen?',
      events: ['boot'],
      dispatch: [
        ['precache'],
        ['get-store'],
        [
          'get-keystore-key-n',
          [
            keystoreNames.password,
            keystoreNames.deviceUuid,
            keystoreNames.refreshToken,
            keystoreNames.biometricEnabled,
          ],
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
      ],
    },
    { when: 'seen?', events: ['apollo-init'], dispatch: [['get-initial-data']] },
    { when: 'seen?', events: ['get-initial-data-success'], dispatch: [['selected-property-check']] },
    {
      when: 'seen?',
      events: ['get-asset-groups-success'],
      dispatch: [['branch-subscribe'], ['app-register'], ['outline-needed']],
      halt: true,
    },
  ],
});

export const bootEvents = {
  init: ({ db, newId }) => {
    Object.assign(db.session, {
      online: true,
      contentLoading: true,
      id: newId(),
      contentOutdated: false,
    });
    return { 'async-flow': bootFlow(['boot']) };
  },
  boot: () => {},
  precache: () => ({ 'precache-assets': true }),
  'tutorial-check': ({ state }) =>
    state.store.firstLaunchTutorialSeen
      ? { dispatch: ['toggle', 'firstLaunchTutorialSeen', true] }
      : undefined,
  // Only the stored count grows. The state keeps the count from the start of this launch.
  'increment-app-opened-count': ({ state }) => ({
    'store-to-async-storage': { appOpenedCount: (state.store.appOpenedCount ?? 0) + 1 },
  }),
  'reset-app-opened-count': ({ db }) => {
    db.store.appOpenedCount = 0;
    return { 'store-to-async-storage': { appOpenedCount: 0 } };
  },
  'done-loading': ({ db }) => {
    db.session.contentLoading = false;
  },
} satisfies StorePart['events'];

export const bootEffects = {
  'precache-assets': () => {
    precacheAssets();
  },
} satisfies StorePart['effects'];
