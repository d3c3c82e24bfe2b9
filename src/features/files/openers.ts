/** Each opener returns a function that opens the file, or undefined if its link is not a web address. */
import { Platform } from 'react-native';
import type { AnyFile } from '@/backend';
import { openUrl } from '@/device/outsideApps';
import { isWebAddress } from '@/lib/uri';
import { navigateToRoute, type WebPage } from '@/routes';

type Opener = (
  file: Pick<AnyFile, 'title' | 'link'>,
  page?: Pick<WebPage, 'content'>,
) => (() => void) | undefined;

export const pageOpener: Opener = ({ title, link }, page) => {
  if (!isWebAddress(link)) return undefined;
  // Phones block insecure pages inside an app, so open them in the browser.
  if (Platform.OS !== 'web' && /^http:/i.test(link)) return () => openUrl(link);
  return () => navigateToRoute('asset-webview', { ...page, screenTitle: title ?? undefined, uri: link });
};

/** On Android this opens documents in another app, as Android's web view can't show PDFs. */
export const documentOpener: Opener = (file, page) => {
  const { link } = file;
  return Platform.OS === 'android' && isWebAddress(link) ? () => openUrl(link) : pageOpener(file, page);
};
