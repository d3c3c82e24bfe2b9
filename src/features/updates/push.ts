/**
 * Registers this phone for push notifications. The backend identifies the app on this phone by an id that
 * never changes. The push token can change.
 */
import { type Enum, runMutation } from '@/backend';
import { offers } from '@/config';
import { keystoreNames } from '@/device/keystore';
import {
  type PushNotification,
  type PushRegistration,
  registerForPushNotifications,
  withdrawPushToken,
} from '@/device/pushNotifications';
import { asUuid, type Id } from '@/lib/ids';
import { logger } from '@/lib/log';
import { groupIn, meIn } from '@/state/household';
import { pauseBeforeRetry } from '@/state/pauses';
import { request } from '@/state/requests';
import { dispatch, type Effects, type State, type StorePart } from '@/store';

const log = logger('abodely-mobile.redesign.events');

declare module '@/state' {
  interface StoredState {
    /**
     * The user whose notifications this phone receives. After a sign-out, the phone still receives them until
     * the push token has been withdrawn.
     */
    pushUserId: Id | null;
  }
}
declare module '@/store' {
  interface Events {
    'app-register': [];
    /** Reports the phone's push token: after each `app-register`, and whenever the token changes. */
    'push-token-received': [PushRegistration];
    'push-notification-received': [PushNotification];
    /**
     * Dispatched at sign-out. The deletion needs the user's access token, so dispatch this before clearing
     * that token.
     */
    'delete-push-token': [];
    'push-token-withdrawn': [];
  }
  interface Effects {
    'configure-push-notifications': true;
    /** Withdraws the push token, and retries until that succeeds. New registrations wait until then. */
    'withdraw-push-token': true;
    'send-push-token-deletion': { id: string; deviceToken: string; authToken: string };
  }
}

const deviceIdIn = (state: State) => state.keystore[keystoreNames.deviceUuid];
/** The backend's record of this installation. */
const registeredApp = (state: State) => meIn(state)?.apps?.find(({ id }) => id === deviceIdIn(state));

const storePushUser = (db: State, pushUserId: Id | null) => {
  db.store.pushUserId = pushUserId;
  return { 'store-to-async-storage': { pushUserId } };
};

export const pushEvents = {
  'app-register': ({ state }) => {
    const { pushUserId, auth } = state.store;
    const isOtherUser = !!pushUserId && pushUserId !== auth?.user?.id;
    return { 'withdraw-push-token': isOtherUser || undefined, 'configure-push-notifications': true };
  },
  'push-token-received': ({ db, state }, { token, os }) => {
    const id = deviceIdIn(state);
    const userId = state.store.auth?.user?.id;
    if (!userId) return;
    const app = registeredApp(db);
    const toChat = {
      ...storePushUser(db, userId),
      'call-intercom': offers.supportChat
        ? (['send-push-token', token] satisfies Effects['call-intercom'])
        : undefined,
    };
    if (!id || app?.deviceToken === token) return toChat;
    // The system may report the same token again before the backend has answered. Store the token right away,
    // so that the second report sends no request.
    if (app) app.deviceToken = token;
    else meIn(db)?.apps?.push({ id, deviceToken: token });
    return {
      ...toChat,
      dispatch: app
        ? request('mutation/app-update-device-token', {
            key: 'app-register',
            variables: { id, deviceToken: token },
          })
        : request('mutation/app-register-mutation', {
            key: 'app-register',
            variables: { id, deviceToken: token, platform: os as Enum<'AppPlatformType'> },
          }),
    };
  },

  'push-notification-received': ({ state }, notification) => {
    const target = (field: string) => {
      const value = notification.data?.[field] ?? notification[field];
      return value == null ? undefined : asUuid(String(value));
    };
    const [asset, group, question] = [target('asset'), target('group'), target('rendoQuestion')];
    const opened = { 'asset-id': asset, 'property-id': target('property'), source: 'Push Notification' };
    const track = ['segment', 'track', 'App Open', opened] as const;

    if (notification.foreground) return { dispatch: [...track] };
    if (question)
      return {
        'log-analytics-event': ['did_open_question_push', { 'question-id': question }],
        'dispatch-n': [[...track], ['show-above', 'asset-help-center-question', { questionId: question }]],
      };
    if (asset)
      return {
        'dispatch-n': [[...track], ['get-asset', { id: asset }], ['show-above', 'asset', { id: asset }]],
      };
    if (group) {
      const data = { id: group, name: groupIn(state, group)?.name };
      return { 'dispatch-n': [[...track], ['show-above', 'asset-group', { data }]] };
    }
    return { dispatch: [...track] };
  },

  'delete-push-token': ({ state }) => {
    const app = registeredApp(state);
    const authToken = state.store.auth?.authToken;
    return {
      'withdraw-push-token': state.store.pushUserId ? true : undefined,
      'send-push-token-deletion':
        app?.deviceToken && authToken ? { id: app.id, deviceToken: app.deviceToken, authToken } : undefined,
    };
  },
  'push-token-withdrawn': ({ db }) => storePushUser(db, null),
} satisfies StorePart['events'];

let withdrawal: Promise<void> | undefined;

async function withdraw() {
  for (let attempt = 1; !(await withdrawPushToken()); attempt += 1) await pauseBeforeRetry(attempt);
  withdrawal = undefined;
  dispatch(['push-token-withdrawn']);
}

export const pushEffects = {
  'withdraw-push-token': () => {
    withdrawal ??= withdraw();
  },
  'configure-push-notifications': async () => {
    await withdrawal;
    registerForPushNotifications({
      onRegister: registration => dispatch(['push-token-received', registration]),
      onNotification: notification => {
        log.info('on-notification data: ', notification);
        dispatch(['push-notification-received', notification]);
      },
    });
  },
  'send-push-token-deletion': ({ authToken, ...variables }) => {
    runMutation('mutation/app-delete-device-token', variables, { authToken }).catch(error =>
      log.info('The push token stays registered', error),
    );
  },
} satisfies StorePart['effects'];
