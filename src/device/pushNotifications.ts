/** Push notifications of phones. The browser build has none. */
import type { Notification, NotificationResponse } from 'expo-notifications';
import { Platform } from 'react-native';
import { Notifications } from '@/device/native/notifications';
import { logger } from '@/lib/log';

const log = logger('abodely-mobile.device');

export interface PushRegistration {
  token: string;
  os: string;
}
export interface PushNotification {
  /** true: the notification arrived while the app was in use. false: the user opened the notification. */
  foreground: boolean;
  /** The fields that the backend sent. Some systems put them directly into the notification instead. */
  data?: Record<string, unknown>;
  [field: string]: unknown;
}
interface Callbacks {
  onRegister: (registration: PushRegistration) => void;
  onNotification: (notification: PushNotification) => void;
}

let stopLast = () => {};
let lastOpened: string | undefined;

/**
 * Asks the user for permission, then calls `onRegister` with the device's push token, and again with each new
 * token. Calls `onNotification` for every notification, including the one that launched the app. If this
 * function is called again, the new callbacks replace the earlier ones.
 */
export async function registerForPushNotifications({ onRegister, onNotification }: Callbacks): Promise<void> {
  stopLast();
  if (!Notifications) return log.info('This build has no push notifications');
  const service = Notifications;

  // If a notification launched the app, the system may report it twice. Ignore the second report.
  const handleOpened = ({ notification }: NotificationResponse) => {
    if (notification.request.identifier === lastOpened) return;
    lastOpened = notification.request.identifier;
    onNotification(payloadOf(notification, false));
  };
  try {
    // In Expo Go for Android, these calls throw.
    const subscriptions = [
      service.addPushTokenListener(({ data, type }) => onRegister({ token: data, os: type })),
      service.addNotificationReceivedListener(notification => onNotification(payloadOf(notification, true))),
      service.addNotificationResponseReceivedListener(handleOpened),
    ];
    stopLast = () => {
      for (const subscription of subscriptions) subscription.remove();
    };

    const launchedBy = service.getLastNotificationResponse();
    if (launchedBy) handleOpened(launchedBy);

    // Android asks the user for permission only if a notification channel exists.
    if (Platform.OS === 'android')
      await service.setNotificationChannelAsync('default', {
        name: 'Notifications',
        importance: service.AndroidImportance.DEFAULT,
      });
    if (!(await service.requestPermissionsAsync()).granted) return;
    const { data, type } = await service.getDevicePushTokenAsync();
    onRegister({ token: data, os: type });
  } catch (error) {
    log.info('[ERROR] Push registration failed', error);
  }
}

/**
 * Invalidates this phone's push token, so that the phone no longer receives notifications for any user.
 * Resolves to false if that fails, for example without a connection. The next registration gets a new token.
 */
export async function withdrawPushToken(): Promise<boolean> {
  stopLast();
  try {
    await Notifications?.unregisterForNotificationsAsync();
    return true;
  } catch (error) {
    log.info('[ERROR] The push token was not withdrawn', error);
    return false;
  }
}

function payloadOf({ request }: Notification, foreground: boolean): PushNotification {
  // On iOS the trigger's payload holds the fields that the backend sent. `content.data` is only filled for
  // notifications from Expo's own push service.
  const payload = request.trigger && 'payload' in request.trigger ? request.trigger.payload : undefined;
  return { ...payload, data: { ...(payload?.data as object), ...request.content.data }, foreground };
}

export function clearBadge(): void {
  Notifications?.setBadgeCountAsync(0).catch(error => log.info('[ERROR] Clearing the badge failed', error));
}
