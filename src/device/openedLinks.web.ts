import type { DeepLink } from './openedLinks';

/** The address the page was opened under. The address bar may show a screen's by now. */
const openedAddress = () => performance.getEntriesByType('navigation')[0]?.name ?? window.location.href;

/** In the browser a link is the page's address: `/?asset=ID`. */
export function openedLinks(onLink: (link: DeepLink) => void): void {
  const opened = openedAddress();
  const { pathname, searchParams } = new URL(opened);
  const params = Object.fromEntries(searchParams);
  // Other paths are the app's own screens.
  if (pathname !== '/' || !Object.keys(params).length) return;
  // A reload is no second click on the link.
  if (window.location.href === opened) window.history.replaceState(window.history.state, '', '/');
  onLink({ error: null, uri: opened, params });
}

export function forgetDeepLinkUser(): void {}
