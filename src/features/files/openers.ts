/** What a press on a file or a link does. Nothing for one without a page, which would open blank. */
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
  // Phones refuse such pages inside of an app.
  if (Platform.OS !== 'web' && /^http:/i.test(link)) return () => openUrl(link);
  return () => navigateToRoute('asset-webview', { ...page, screenTitle: title ?? undefined, uri: link });
};

/** Android's web view shows no PDF. */
export const documentOpener: Opener = (file, page) => {
  const { link } = file;
  return Platform.OS === 'android' && isWebAddress(link) ? () => openUrl(link) : pageOpener(file, page);
};
