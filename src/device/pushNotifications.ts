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
  /** It arrived while the app was in use; otherwise the user opened it. */
  foreground: boolean;
  /** What the backend sent along, and the same fields where a system delivers them beside it. */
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
 * Asks for permission, then tells the device's token, also when it changes, and every notification, first
 * the one that launched the app. A further call takes the place of the one before.
 */
export async function registerForPushNotifications({ onRegister, onNotification }: Callbacks): Promise<void> {
  stopLast();
  if (!Notifications) return log.info('This build has no push notifications');
  const service = Notifications;

  // The one that launched the app can be told twice.
  const handleOpened = ({ notification }: NotificationResponse) => {
    if (notification.request.identifier === lastOpened) return;
    lastOpened = notification.request.identifier;
    onNotification(payloadOf(notification, false));
  };
  try {
    // Expo Go for Android refuses from here on.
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

    // Android asks for permission only once there is a channel.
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
 * Ends the notifications that this phone's token brings, whoever had it registered. Resolves to whether it did: without
 * a connection some systems can't. The next registration gets another token.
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
  // iOS keeps what the backend sent here, and fills the notification's own data only for Expo's service.
  const payload = request.trigger && 'payload' in request.trigger ? request.trigger.payload : undefined;
  return { ...payload, data: { ...(payload?.data as object), ...request.content.data }, foreground };
}

export function clearBadge(): void {
  Notifications?.setBadgeCountAsync(0).catch(error => log.info('[ERROR] Clearing the badge failed', error));
}
