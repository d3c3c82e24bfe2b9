import type { DeepLink } from './openedLinks';

/**
 * The address at which the page was opened. The address bar may have changed since: the app shows the address
 * of the current screen there.
 */
const openedAddress = () => performance.getEntriesByType('navigation')[0]?.name ?? window.location.href;

/** Calls `onLink` if the page was opened by a link, such as `/?asset=ID`. */
export function openedLinks(onLink: (link: DeepLink) => void): void {
  const opened = openedAddress();
  const { pathname, searchParams } = new URL(opened);
  const params = Object.fromEntries(searchParams);
  // Other paths are the app's own screens.
  if (pathname !== '/' || !Object.keys(params).length) return;
  // Removes the params from the address bar, so that a reload does not open the link again.
  if (window.location.href === opened) window.history.replaceState(window.history.state, '', '/');
  onLink({ error: null, uri: opened, params });
}

export function forgetDeepLinkUser(): void {}
