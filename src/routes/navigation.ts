import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationAction,
  type NavigationState,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native';
import { Platform } from 'react-native';
import { addCrashBreadcrumb } from '@/device/crash';
import type { Uuid } from '@/lib/ids';
import { isEqual } from '@/lib/isEqual';
import { logger } from '@/lib/log';
import type { Destination, ParamsOf, RouteName, RouteParams } from './params';

/**
 * The navigation container, which shows the screens. All screens lie in one stack, so every route can be
 * opened from anywhere, and Back always leads to the previous screen. The functions below do nothing while no
 * navigation container is mounted.
 */
export const navigationRef = createNavigationContainerRef<ParamListBase>();

/** The open screens; undefined while no navigation container is mounted. */
export const getOpenScreens = (): NavigationState | undefined =>
  navigationRef.isReady() ? navigationRef.getRootState() : undefined;

const log = logger('abodely-mobile.navigation');

function act(action: NavigationAction, breadcrumb?: string): void {
  if (!getOpenScreens()) return;
  log.debug(action.type, action.payload);
  if (breadcrumb)
    addCrashBreadcrumb({ category: 'Navigation', message: breadcrumb, data: { ...action.payload } });
  navigationRef.dispatch(action);
}

/**
 * Opens a screen. If the same screen is already open, goes back to it by closing the screens above it. So a
 * double tap on a card opens only one screen.
 */
export function navigateToRoute<N extends RouteName>(name: N, ...[params]: ParamsOf<N>): void {
  const screens = getOpenScreens();
  if (!screens) return;
  const openIndex = screens.routes.findLastIndex(
    route => route.name === name && isSame(route.params, params),
  );
  if (openIndex < 0) act(StackActions.push(name, params));
  else if (openIndex < screens.index) goBack(screens.index - openIndex);
}
/**
 * Whether two sets of parameters belong to the same screen. If they contain the id of a record, only the id
 * counts: the other parameters may have changed since the screen opened.
 */
function isSame(one: object = {}, other: object = {}) {
  const id = recordIdOf(one);
  return id ? id === recordIdOf(other) : isEqual(one, other);
}
function recordIdOf(params: object): unknown {
  const { id, data } = params as { id?: unknown; data?: { id?: unknown; uuid?: unknown } };
  return id ?? data?.uuid ?? data?.id;
}

/** Shows a route on top, also when the same screen is open already. */
export function pushRoute<N extends RouteName>(name: N, ...[params]: ParamsOf<N>): void {
  act(StackActions.push(name, params));
}

/**
 * Opens a screen above all others, unless it is already on top. Use this for notifications and links: they
 * must not close a half-filled form below.
 */
export function pushUnlessOnTop<N extends RouteName>(name: N, ...[params]: ParamsOf<N>): void {
  if (!isOnTop(name, params)) act(StackActions.push(name, params));
}
export function isOnTop<N extends RouteName>(name: N, params?: RouteParams[N]): boolean {
  const screens = getOpenScreens();
  const top = screens?.routes[screens.index];
  return top?.name === name && isSame(top.params, params);
}

/** Opens an item's screen, which then loads the item from the backend. */
export function navigateToAsset(id: Uuid, params?: Omit<RouteParams['asset'], 'id' | 'shouldFetch'>): void {
  navigateToRoute('asset', { ...params, id, shouldFetch: true });
}

export function replaceCurrentRoute<N extends RouteName>(name: N, ...[params]: ParamsOf<N>): void {
  act(StackActions.replace(name, params), `Navigate replacing current to ${name}`);
}

function showOnly(routes: readonly Destination[]): void {
  const index = routes.length - 1;
  act(
    CommonActions.reset({ index, routes: routes.map(([name, params]) => ({ name, params })) }),
    `Navigate resetting to index ${index}`,
  );
}

/** Closes everything and shows the given routes, the last one on top. */
export function resetToRoutes(...routes: readonly Destination[]): void {
  const top = routes.at(-1) as ['home'];
  // In a browser, Back must lead from the top screen to the screen below. But React Navigation adds only one
  // entry to the browser's history for each change. So the top screen is opened in a second change.
  if (Platform.OS === 'web' && routes.length > 2 && getOpenScreens()) {
    const stop = navigationRef.addListener('state', () => {
      stop();
      setTimeout(() => pushRoute(...top));
    });
    showOnly(routes.slice(0, -1));
  } else showOnly(routes);
}

/**
 * Closes the steps of a finished flow, such as the screens for adding an item, and opens the screen `name`
 * instead. Back then leads to the screen where the flow began. If that is the same screen as `name`, it is
 * not opened a second time.
 */
export function replaceSteps(steps: readonly RouteName[], ...[name, params]: Destination): void {
  const screens = getOpenScreens();
  // After the first tap of a double tap, the new screen is on top. The second tap must not close anything
  // else.
  if (!screens || isOnTop(name, params)) return;
  const last = screens.routes.findLastIndex(route => !steps.includes(route.name as RouteName));
  const routes = screens.routes.slice(0, last + 1);
  const below = routes.at(-1);
  if (below?.name !== name || !isSame(below.params, params))
    routes.push({ name, params } as (typeof routes)[0]);
  act(
    CommonActions.reset({ ...screens, routes, index: routes.length - 1 }),
    `Navigate replacing steps by ${name}`,
  );
}

/**
 * Closes all screens and opens the home screen anew, with its drawer closed. If the user is not signed in or
 * has no home yet, this opens the first screen for that case.
 */
export function resetToHome(): void {
  const start = getOpenScreens()?.routeNames[0];
  if (start) resetToRoutes([start as 'home']);
}

/** Closes the top screen, or several. If none lies below, as after opening a link, opens the home screen. */
export function goBack(count = 1): void {
  if (getOpenScreens()?.index) act(StackActions.pop(count));
  else resetToHome();
}
