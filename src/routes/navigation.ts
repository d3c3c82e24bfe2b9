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
 * The container that shows the screens. All of them lie in one stack, so every route can be opened
 * from everywhere and Back always leads to the screen before. While no container is mounted the
 * helpers below do nothing.
 */
export const navigationRef = createNavigationContainerRef<ParamListBase>();

/** The open screens, or nothing while no container is mounted. */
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
 * Shows a route. If the very same screen is open already, what lies above it closes: a second tap on a
 * card opens nothing twice, and a list that was left for a form is found again as it was.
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
/** What a screen shows may have changed since it was opened: its id tells. */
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
 * Shows what was opened from outside, by a notification or a link. It lies above all that is open, as that may be a
 * half-filled form.
 */
export function pushUnlessOnTop<N extends RouteName>(name: N, ...[params]: ParamsOf<N>): void {
  if (!isOnTop(name, params)) act(StackActions.push(name, params));
}
export function isOnTop<N extends RouteName>(name: N, params?: RouteParams[N]): boolean {
  const screens = getOpenScreens();
  const top = screens?.routes[screens.index];
  return top?.name === name && isSame(top.params, params);
}

/** Shows an item, and asks the backend for it. */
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
  // A browser's history takes one more address at a time: without this, Back leads to a screen that was closed.
  if (Platform.OS === 'web' && routes.length > 2 && getOpenScreens()) {
    const stop = navigationRef.addListener('state', () => {
      stop();
      setTimeout(() => pushRoute(...top));
    });
    showOnly(routes.slice(0, -1));
  } else showOnly(routes);
}

/**
 * Shows a route in place of the given ones on top, such as the steps of a flow that has ended: Back leads to
 * where the flow began. If that is the very screen to show, the steps only close.
 */
export function replaceSteps(steps: readonly RouteName[], ...[name, params]: Destination): void {
  const screens = getOpenScreens();
  // A second tap closes nothing more.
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
 * Closes everything down to the home screen, whose drawer is closed then. Before there is a home: to the
 * first screen.
 */
export function resetToHome(): void {
  const start = getOpenScreens()?.routeNames[0];
  if (start) resetToRoutes([start as 'home']);
}

/** Closes the screen on top, or several. One that was opened by a link has none below: it leads home. */
export function goBack(count = 1): void {
  if (getOpenScreens()?.index) act(StackActions.pop(count));
  else resetToHome();
}
