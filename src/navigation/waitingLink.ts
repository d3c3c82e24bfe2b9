import { Linking, Platform } from 'react-native';
import { getOpenScreens, pushUnlessOnTop, type RouteName } from '@/routes';
import { linkedItem, type OpenScreen, screensAt } from './links';

/**
 * A link that no screen could answer yet: it opens when somebody has signed in. In the browser it keeps its
 * place in the address bar until then, so that a reload does not lose it.
 */
let waiting = Platform.OS === 'web' ? location.pathname + location.search : null;
export const waitingLink = () => waiting;

const screensOfLink = (names: readonly RouteName[]) =>
  waiting === null ? undefined : screensAt(waiting, names);

/** The screens with which a navigator of the given routes starts. */
export const initialScreens = (names: readonly RouteName[]): OpenScreen[] =>
  screensOfLink(names) ?? [{ name: names[0] as string }];

/** A navigator of the given routes stands: the link is answered, or never will be. */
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

/** Phones hand links over, at the launch and later; the browser has them in its address bar. */
export function listenToLinks(): void {
  if (Platform.OS === 'web') return;
  Linking.getInitialURL().then(link => link && open(link));
  Linking.addEventListener('url', ({ url }) => open(url));
}
