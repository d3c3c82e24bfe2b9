/*
 * Looks up a route's definition by name, runs its `onEnter` on mount and puts the screen under its
 * header. The header sits inside the error boundary, so a fault in either is caught there, while
 * the drawer host stays outside it. The visit reaches the screen through a context that does not
 * include the header.
 */
import { type ReactElement, useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Route, type RouteName, ScreenVisitContext, useRouteParams } from '@/routes';
import { useVisit } from '@/state/visit';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { colors } from '@/ui/theme';
import { DrawerHost } from './drawer/DrawerHost';
import { routes } from './routes';
import { ScreenErrorBoundary } from './ScreenErrorBoundary';

export interface RouteFrameProps {
  route: { name: string };
  children: ReactElement;
}

/** A screen with its header. Both slide in and out together. */
export function RouteFrame({ children, route: { name } }: RouteFrameProps) {
  const route = routes[name as RouteName] as Route;
  const params = useRouteParams();
  const visit = useVisit();
  const enter = useEffectEvent(() => route.onEnter?.(params));
  // The empty list makes this run on mount only, so later parameter changes don't call `onEnter`
  // again. If `onEnter` returns a function, React runs it as the cleanup on unmount.
  useEffect(() => enter(), []);
  return (
    <DrawerHost>
      <View style={styles.screen}>
        <ScreenErrorBoundary>
          <RouteHeader header={route.header} />
          <View style={styles.content}>
            <ScreenVisitContext value={visit}>{children}</ScreenVisitContext>
          </View>
        </ScreenErrorBoundary>
      </View>
    </DrawerHost>
  );
}

export function RouteHeader({ header }: { header: Route['header'] }) {
  const params = useRouteParams();
  if (header === undefined) return null;
  if (typeof header === 'string') return <ScreenHeader title={header} />;
  if (typeof header === 'function') {
    // JSX takes a lower-case tag for a built-in element, hence the capital. Rendering the function
    // instead of calling it lets it use hooks of its own.
    const Header = header;
    return <Header />;
  }
  const { title, ...parts } = header;
  return <ScreenHeader {...parts} title={typeof title === 'function' ? title(params as never) : title} />;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.surface },
  content: { flex: 1 },
});
