/** Other apps of the phone: browser, store, phone, messages, mail, settings, clipboard. */
import { setStringAsync } from 'expo-clipboard';
import * as MailComposer from 'expo-mail-composer';
import * as SMS from 'expo-sms';
import { Linking, Platform } from 'react-native';
import { editionLink } from '@/config';
import { logger } from '@/lib/log';
import { addCrashBreadcrumb } from './crash';

const log = logger('abodely-mobile.device');

/** Never asks beforehand whether some app can handle the link: systems hide that. */
export async function openUrl(link: string): Promise<void> {
  log.info('[INFO] Opening URL', link);
  try {
    // A browser hands mails and messages to another app: a new tab would stay empty.
    if (Platform.OS === 'web' && /^(mailto|sms):/.test(link)) window.location.assign(link);
    else await Linking.openURL(link);
  } catch (error) {
    log.info("[ERROR] Couldn't open URL", link, error);
  }
}

/** For the link of an app that the phone may lack. A browser cannot tell, and takes the other link at once. */
export async function openUrlWithFallback(link: string, fallback: string): Promise<void> {
  if (Platform.OS === 'web') return openUrl(fallback);
  log.info('[INFO] Opening URL', link);
  await Linking.openURL(link).catch(() => openUrl(fallback));
}

async function openAppStorePage(): Promise<void> {
  const page = `//apps.apple.com/app/id${editionLink('app-store-id')}?mt=8`;
  // A simulator has no store app.
  const hasStoreApp = await Linking.canOpenURL(`itms-apps:${page}`).catch(() => false);
  await openUrl(`${hasStoreApp ? 'itms-apps' : 'https'}:${page}`);
}

/** Where the user gets the newest version of the app. */
export const openStoreUpdatePage = (): Promise<void> =>
  Platform.OS === 'ios' ? openAppStorePage() : openUrl(editionLink('play-store') ?? '');

/** iOS 16 opens no such link with blanks in it. */
const withoutBlanks = (number: string) => number.replace(/\s/g, '');

export function startPhoneCall({ number }: { number: string }): Promise<void> {
  addCrashBreadcrumb({ message: 'Launching Phone' });
  return openUrl(`tel:${withoutBlanks(number)}`);
}

export async function composeTextMessage({ number }: { number: string }): Promise<void> {
  addCrashBreadcrumb({ message: 'Launching Text Message' });
  try {
    if (await SMS.isAvailableAsync()) await SMS.sendSMSAsync(number, '');
    else await openUrl(`sms:${withoutBlanks(number)}`);
  } catch (error) {
    log.info('[ERROR] Text message', error);
  }
}

export interface Email {
  emails: string[];
  cc?: string[];
  bcc?: string[];
  subject?: string;
  body?: string;
}

/** Without the system's own composer, any app that takes mail links opens. */
export async function composeEmail({ emails, cc, bcc, subject, body }: Email): Promise<void> {
  addCrashBreadcrumb({ message: 'Launching Email' });
  try {
    if (Platform.OS !== 'web' && (await MailComposer.isAvailableAsync())) {
      await MailComposer.composeAsync({
        recipients: emails,
        ccRecipients: cc,
        bccRecipients: bcc,
        subject,
        body,
      });
      return;
    }
    const fields = Object.entries({ cc: cc?.join(), bcc: bcc?.join(), subject, body });
    const query = fields.flatMap(([name, value]) => (value ? [`${name}=${encodeURIComponent(value)}`] : []));
    await openUrl(`mailto:${emails.join()}?${query.join('&')}`);
  } catch (error) {
    log.info('[ERROR] Email', error);
  }
}

export const copyToClipboard = async (text: string): Promise<void> => {
  await setStringAsync(text);
};

/** The app's own page in the phone's settings, where permissions are given. */
export function openSystemSettings(): void {
  if (Platform.OS === 'web') return;
  Linking.openSettings().catch(error => log.info('[ERROR] Settings', error));
}

/** Where the phone's location is switched on. iOS keeps that on the app's own page. */
export function openLocationSettings(): void {
  if (Platform.OS !== 'android') {
    openSystemSettings();
    return;
  }
  Linking.sendIntent('android.settings.LOCATION_SOURCE_SETTINGS').catch(error =>
    log.info('[ERROR] Settings', error),
  );
}
