import {
  CommonActions,
  type LinkingOptions,
  type NavigationAction,
  NavigationContainer,
  type ParamListBase,
} from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect, useLayoutEffect, useState } from 'react';
import { Platform } from 'react-native';
import { navigationRef, type Route, type RouteName } from '@/routes';
import { dispatch } from '@/store';
import { addressOf, type OpenScreen, rememberScreens, screensAt } from './links';
import { RouteFrame, type RouteFrameProps } from './RouteFrame';
import { routes } from './routes';
import { dropWaitingLinkIfShown, initialScreens, waitingLink } from './waitingLink';

const Stack = createNativeStackNavigator();
// The navigator calls this as a plain function, so it must not use hooks.
const framed = (props: RouteFrameProps) => <RouteFrame {...props} />;

/** Shows the given routes. Starts with the first one, or with the screens of a link that opened the app. */
export function Navigator({ names }: { names: readonly RouteName[] }) {
  const [initialState] = useState(() => ({ routes: initialScreens(names) }));
  const [linking] = useState(() => addressBar(names));
  // If the link that opened the app is invalid, drop it before the container writes it into the address bar.
  // The container does so in an effect, and layout effects run earlier.
  useLayoutEffect(() => dropWaitingLinkIfShown(names), [names]);
  useEffect(
    () =>
      navigationRef.addListener('__unsafe_action__', ({ data }) => {
        if (!data.noop) dispatch(['navigation', data.action as NavigationAction]);
      }),
    [],
  );
  return (
    <NavigationContainer
      ref={navigationRef}
      documentTitle={{ enabled: false }}
      initialState={initialState}
      linking={linking}
      onStateChange={state => {
        if (state) rememberScreens(addressOf(top(state), names), state.routes);
      }}
    >
      <Stack.Navigator screenOptions={{ headerShown: false }} screenLayout={framed}>
        {names.map(name => {
          const { screen, swipeBack, animated = true } = routes[name] as Route;
          return (
            <Stack.Screen
              key={name}
              name={name}
              getComponent={screen}
              options={{ gestureEnabled: swipeBack, animation: animated ? 'default' : 'none' }}
            />
          );
        })}
      </Stack.Navigator>
    </NavigationContainer>
  );
}

const top = (state: { routes: readonly OpenScreen[] }) => state.routes.at(-1) as OpenScreen;

/** Keeps the browser's address bar and its Back and Forward buttons in step with the screens. */
const addressBar = (names: readonly RouteName[]): LinkingOptions<ParamListBase> => ({
  enabled: Platform.OS === 'web',
  prefixes: [],
  getPathFromState: state => waitingLink() ?? addressOf(top(state), names),
  getStateFromPath: address => ({ routes: screensAt(address, names) ?? [{ name: names[0] as string }] }),
  getActionFromState: state => CommonActions.navigate(top(state)),
});
