import { NavigationContext, NavigationRouteContext, StackActions } from '@react-navigation/native';
import { createContext, useContext, useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import { BackHandler, Platform } from 'react-native';
import type { Visit } from '@/state/visit';
import { getOpenScreens, goBack, navigationRef } from './navigation';
import type { RouteName, RouteParams } from './params';

/**
 * The parameters of this screen: `const { id } = useRouteParams('asset')`. If several routes show the same
 * screen, name them all. Outside a navigator, as in tests, the result is empty.
 */
export function useRouteParams<N extends RouteName>(..._routes: N[]): RouteParams[N] {
  return (useContext(NavigationRouteContext)?.params ?? {}) as RouteParams[N];
}

/** Returns a function that changes this screen's parameters. The new ones survive a reload of the page. */
export function useSetRouteParams<N extends RouteName>(): (params: Partial<RouteParams[N]>) => void {
  const navigation = useContext(NavigationContext);
  return params => navigation?.setParams(params);
}

/**
 * Lets a component check whether its screen is still open. Do not compare route keys for this: if the user
 * goes back and then forward in the browser, the reopened screen has the key of the closed one.
 */
export const ScreenVisitContext = createContext<Visit>({ current: true });

/**
 * Returns a function that closes this screen, even if another one lies on top. Use it after a save: by then,
 * the user may have left this screen. The function then does nothing, while `goBack` would close the wrong
 * screen.
 */
export function useCloseScreen(): () => void {
  const key = useContext(NavigationRouteContext)?.key;
  const visit = useContext(ScreenVisitContext);
  return () => {
    const screens = getOpenScreens();
    const index = screens?.routes.findIndex(route => route.key === key) ?? -1;
    if (!visit.current || !screens || index < 0) return;
    if (index === screens.index) goBack();
    else if (index > 0) navigationRef.dispatch({ ...StackActions.pop(), source: key, target: screens.key });
  };
}

/**
 * Returns a function that runs `action` if this screen is still on top, or else `otherwise`. Use it to open a
 * screen after a save: by then, the user may be busy on another screen.
 */
export function useIfOnTop(): (action: () => void, otherwise?: () => void) => void {
  const key = useContext(NavigationRouteContext)?.key;
  const visit = useContext(ScreenVisitContext);
  return (action, otherwise) => {
    const screens = getOpenScreens();
    if (visit.current && screens?.routes[screens.index]?.key === key) action();
    else otherwise?.();
  };
}

/**
 * Closes this screen when `record` becomes undefined, which means that the record was deleted. Until the
 * screen has closed, returns the record's last version. If `closes` is false, the screen stays open.
 */
export function useCloseWhenDeleted<T>(record: T | undefined, closes = true): T | undefined {
  const [last, setLast] = useState(record);
  if (record !== undefined && record !== last) setLast(record);
  const isDeleted = closes && record === undefined && last !== undefined;
  const close = useEffectEvent(useCloseScreen());
  useEffect(() => {
    if (isDeleted) close();
  }, [isDeleted]);
  return record ?? last;
}

/** Whether no other screen lies over this one. Also true outside a navigator. */
export function useIsScreenInFront(): boolean {
  const navigation = useContext(NavigationContext);
  const subscribe = (onChange: () => void) => {
    const stopFocus = navigation?.addListener('focus', onChange);
    const stopBlur = navigation?.addListener('blur', onChange);
    return () => {
      stopFocus?.();
      stopBlur?.();
    };
  };
  return useSyncExternalStore(subscribe, () => navigation?.isFocused() ?? true);
}

/** Android's Back button runs the given function instead of going back, while this screen is in front. */
export function useHardwareBack(onBack: () => void): void {
  const navigation = useContext(NavigationContext);
  const handle = useEffectEvent(onBack);
  useEffect(() => {
    if (Platform.OS !== 'android') return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      if (navigation && !navigation.isFocused()) return false;
      handle();
      return true;
    });
    return () => subscription.remove();
  }, [navigation]);
}
