import { type NavigationAction, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { navigationRef, type Route, type RouteName } from '@/routes';
import { dispatch } from '@/store';
import { RouteFrame } from './RouteFrame';
import { routes } from './routes';

const Stack = createNativeStackNavigator();
const screens = Object.entries(routes).map(([name, route]) => {
  const { swipeBack, animated = true } = route as Route;
  return (
    <Stack.Screen
      key={name}
      name={name}
      component={route.screen}
      options={{ gestureEnabled: swipeBack, animation: animated ? 'default' : 'none' }}
    />
  );
});

/** Shows the given routes, or all, starting with the first. */
export function Navigator({ names }: { names?: readonly RouteName[] }) {
  useEffect(
    () =>
      navigationRef.addListener('__unsafe_action__', ({ data }) => {
        if (!data.noop) dispatch(['navigation', data.action as NavigationAction]);
      }),
    [],
  );
  return (
    <NavigationContainer ref={navigationRef} documentTitle={{ enabled: false }}>
      <Stack.Navigator screenOptions={{ headerShown: false }} screenLayout={RouteFrame}>
        {names ? names.map(name => screens.find(screen => screen.key === name)) : screens}
      </Stack.Navigator>
    </NavigationContainer>
  );
}
