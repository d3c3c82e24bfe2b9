import { NavigationRouteContext } from '@react-navigation/native';
import { type ReactNode, useLayoutEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Overlays } from '@/navigation/Overlays';
import { RouteHeader } from '@/navigation/RouteFrame';
import { routes } from '@/navigation/routes';
import type { Destination, Route } from '@/routes';
import { store } from '@/store';
import { colors } from '@/ui';
import { sampleState } from './samples';

/**
 * Renders the screen of a route below its header. Without a navigator, the screen cannot open other screens.
 */
export function ScreenPreview({ route }: { route: Destination }) {
  const { screen, header } = routes[route[0]] as Route;
  const Screen = screen();
  return (
    <WithSamples>
      <AsRoute route={route}>
        <RouteHeader header={header} />
        <View style={styles.content}>
          <Screen />
        </View>
      </AsRoute>
    </WithSamples>
  );
}

/**
 * Resets the state to the sample data when mounted, and renders the children in a view as high as the window.
 */
export function WithSamples({ children }: { children: ReactNode }) {
  const { height } = useWindowDimensions();
  const [isFilled, setFilled] = useState(false);
  useLayoutEffect(() => {
    store.reset(sampleState());
    setFilled(true);
  }, []);
  if (!isFilled) return null;
  return (
    <View style={[styles.window, { height }]}>
      {children}
      <Overlays />
    </View>
  );
}

/** Makes `useRouteParams` return the parameters of `route` to the children, as a navigator would do. */
export function AsRoute({ route: [name, params], children }: { route: Destination; children: ReactNode }) {
  return <NavigationRouteContext value={{ key: name, name, params }}>{children}</NavigationRouteContext>;
}

const styles = StyleSheet.create({
  window: { overflow: 'hidden', backgroundColor: colors.surface },
  content: { flex: 1 },
});
