import { logger } from '@/lib/log';
import { type DeepLink, openedLinks } from './openedLinks';

const log = logger('abodely-mobile.exponent');

export { forgetDeepLinkUser } from './openedLinks';
export type { DeepLink };

let isSubscribed = false;

/** Calls `onLink` with the link that opened the app and each later one. Only the first call subscribes. */
export function subscribeToDeepLinks(onLink: (link: DeepLink) => void): void {
  if (isSubscribed) return;
  isSubscribed = true;
  log.info('Attempting to subscribe to branch links');
  openedLinks(link => {
    log.info('Received link bundle: ', link);
    onLink(link);
  });
}
