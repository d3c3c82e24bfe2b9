/** Opens the phone's other apps (browser, app store, calls, messages, e-mail, settings), and copies texts. */
import { setStringAsync } from 'expo-clipboard';
import * as MailComposer from 'expo-mail-composer';
import * as SMS from 'expo-sms';
import { Linking, Platform } from 'react-native';
import { editionLink } from '@/config';
import { logger } from '@/lib/log';
import { addCrashBreadcrumb } from './crash';

const log = logger('abodely-mobile.device');

/**
 * Opens a link in the browser or another app. It does not check first whether there is an app for the link,
 * because phones hide which apps are installed. A failure is only logged.
 */
export async function openUrl(link: string): Promise<void> {
  log.info('[INFO] Opening URL', link);
  try {
    // Browsers pass these links on to another app, so a new tab would stay empty.
    if (Platform.OS === 'web' && /^(mailto|sms):/.test(link)) window.location.assign(link);
    else await Linking.openURL(link);
  } catch (error) {
    log.info("[ERROR] Couldn't open URL", link, error);
  }
}

/**
 * Opens a link to another app or, if the phone lacks that app, the fallback. Browsers cannot detect a missing
 * app, so they open the fallback at once.
 */
export async function openUrlWithFallback(link: string, fallback: string): Promise<void> {
  if (Platform.OS === 'web') return openUrl(fallback);
  log.info('[INFO] Opening URL', link);
  await Linking.openURL(link).catch(() => openUrl(fallback));
}

async function openAppStorePage(): Promise<void> {
  const page = `//apps.apple.com/app/id${editionLink('app-store-id')}?mt=8`;
  // A simulator has no App Store app, so there the page opens in the browser.
  const hasStoreApp = await Linking.canOpenURL(`itms-apps:${page}`).catch(() => false);
  await openUrl(`${hasStoreApp ? 'itms-apps' : 'https'}:${page}`);
}

/** Opens the store's page, on which the user can update the app. */
export const openStoreUpdatePage = (): Promise<void> =>
  Platform.OS === 'ios' ? openAppStorePage() : openUrl(editionLink('play-store') ?? '');

/** iOS 16 does not open a `tel:` or `sms:` link that contains blanks. */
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

/** Opens a draft in the system's mail composer or, if there is none, the app for `mailto:` links. */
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

/** Opens the app's page in the phone's settings, where the user can grant permissions. */
export function openSystemSettings(): void {
  if (Platform.OS === 'web') return;
  Linking.openSettings().catch(error => log.info('[ERROR] Settings', error));
}

/**
 * Opens the phone's location settings. On iOS, where that is impossible, opens the app's own settings page.
 */
export function openLocationSettings(): void {
  if (Platform.OS !== 'android') {
    openSystemSettings();
    return;
  }
  Linking.sendIntent('android.settings.LOCATION_SOURCE_SETTINGS').catch(error =>
    log.info('[ERROR] Settings', error),
  );
}
