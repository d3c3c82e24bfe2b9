/** Push notifications: the backend knows this installation by an id of its own, which never changes. */
import { type Enum, runMutation } from '@/backend';
import { offers } from '@/config';
import { keystoreNames } from '@/device/keystore';
import {
  configurePushNotifications,
  type PushNotification,
  type PushRegistration,
} from '@/device/pushNotifications';
import { asUuid } from '@/lib/ids';
import { logger } from '@/lib/log';
import { groupIn, meIn } from '@/state/household';
import { request } from '@/state/requests';
import { dispatch, type Effects, type State, type StorePart } from '@/store';

const log = logger('abodely-mobile.redesign.events');

declare module '@/store' {
  interface Events {
    'app-register': [];
    /** The system told the token under which this device gets notifications: at each start, and a new one. */
    'push-token-received': [PushRegistration];
    'push-notification-received': [PushNotification];
    /** For a sign-out: comes before the user's tokens and answers are cleared. */
    'delete-push-token': [];
  }
  interface Effects {
    'configure-push-notifications': true;
    'send-push-token-deletion': { id: string; deviceToken: string; authToken: string };
  }
}

const deviceIdIn = (state: State) => state.keystore[keystoreNames.deviceUuid];
/** This installation as the backend has it. */
const registeredApp = (state: State) => meIn(state)?.apps?.find(({ id }) => id === deviceIdIn(state));

export const pushEvents = {
  'app-register': () => ({ 'configure-push-notifications': true }),
  'push-token-received': ({ db, state }, { token, os }) => {
    const id = deviceIdIn(state);
    const app = registeredApp(db);
    const toChat = offers.supportChat
      ? { 'call-intercom': ['send-push-token', token] satisfies Effects['call-intercom'] }
      : undefined;
    if (!id || app?.deviceToken === token) return toChat;
    // The same token can be told again before the answer is there.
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
        'dispatch-n': [[...track], ['navigate-to', 'asset-help-center-question', { questionId: question }]],
      };
    if (asset)
      return {
        'dispatch-n': [[...track], ['get-asset', { id: asset }], ['navigate-to', 'asset', { id: asset }]],
      };
    if (group) {
      const data = { id: group, name: groupIn(state, group)?.name };
      return { 'dispatch-n': [[...track], ['navigate-to', 'asset-group', { data }]] };
    }
    return { dispatch: [...track] };
  },

  'delete-push-token': ({ state }) => {
    const app = registeredApp(state);
    const authToken = state.store.auth?.authToken;
    if (!app?.deviceToken || !authToken) return;
    return { 'send-push-token-deletion': { id: app.id, deviceToken: app.deviceToken, authToken } };
  },
} satisfies StorePart['events'];

export const pushEffects = {
  'configure-push-notifications': () => {
    configurePushNotifications({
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
