import { Linking, Platform } from 'react-native';
import { getOpenScreens, pushUnlessOnTop, type RouteName } from '@/routes';
import { linkedItem, type OpenScreen, screensAt } from './links';

/**
 * A link that still has to be opened, for example because the user must sign in first. Until then, browsers
 * keep the link in the address bar, so that a reload does not lose it.
 */
let waiting = Platform.OS === 'web' ? location.pathname + location.search : null;
export const waitingLink = () => waiting;

const screensOfLink = (names: readonly RouteName[]) =>
  waiting === null ? undefined : screensAt(waiting, names);

/**
 * The screens that a new navigator shows first. If a link is waiting to be opened, these are the link's
 * screens. Otherwise it is the first of the given routes.
 */
export const initialScreens = (names: readonly RouteName[]): OpenScreen[] =>
  screensOfLink(names) ?? [{ name: names[0] as string }];

/**
 * Call this when a navigator with the given routes has opened. Forgets the waiting link if the navigator
 * shows the link's screens. Also forgets the link if the home screen is among the routes: a link that cannot
 * be opened even then is invalid.
 */
export function dropWaitingLinkIfShown(names: readonly RouteName[]): void {
  if (names.includes('home') || screensOfLink(names)) waiting = null;
}

function open(link: string): void {
  const item = linkedItem(link);
  // The deep-link service takes care of all other links.
  if (!item) return;
  if (getOpenScreens()?.routeNames.includes('asset'))
    pushUnlessOnTop('asset', { id: item, shouldFetch: true });
  else waiting = link;
}

/** Opens links that a phone passes to the app, at launch and later. Browsers have them in the address bar. */
export function listenToLinks(): void {
  if (Platform.OS === 'web') return;
  Linking.getInitialURL().then(link => link && open(link));
  Linking.addEventListener('url', ({ url }) => open(url));
}
