import { NavigationContext, NavigationRouteContext, StackActions } from '@react-navigation/native';
import { createContext, useContext, useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import { BackHandler, Platform } from 'react-native';
import type { Visit } from '@/state/visit';
import { getOpenScreens, goBack, navigationRef } from './navigation';
import type { RouteName, RouteParams } from './params';

/**
 * What this screen was opened with: `const { id } = useRouteParams('asset')`. A screen that several
 * routes show names them all. Outside a navigator (previews, tests) there are none.
 */
export function useRouteParams<N extends RouteName>(..._routes: N[]): RouteParams[N] {
  return (useContext(NavigationRouteContext)?.params ?? {}) as RouteParams[N];
}

/** Changes what this screen was opened with, so that a reload or Back finds it that way. */
export function useSetRouteParams<N extends RouteName>(): (params: Partial<RouteParams[N]>) => void {
  const navigation = useContext(NavigationContext);
  return params => navigation?.setParams(params);
}

/** Of this very screen: the browser's Forward opens one that was left once more, under the same key. */
export const ScreenVisitContext = createContext<Visit>({ current: true });

/**
 * Closes this very screen, for what happens later, such as after a save: if the user has left the
 * screen in the meantime nothing happens, where `goBack` would close another one.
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
 * For leading on from this very screen later, such as after a save: the action runs only if the screen is still
 * the one on top. Otherwise the user has gone elsewhere, and stays there.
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
 * For the record that a screen is about: when it was there and is no more, the screen closes. Until it has, this
 * gives the record as it was last. With `closes` false it stays.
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

/** Whether no other screen lies over this one. True outside of all screens too. */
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
