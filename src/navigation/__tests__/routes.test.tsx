/*
 * Drives the navigator through a list of journeys: from a starting screen, each destination must
 * open, and Back must return to the start. The screens and their frame are mocked, so a failure
 * points to the route names, the trees or the navigation itself.
 */
import { act, render } from '@testing-library/react-native';
import { setLogLevel } from '@/lib/log';
import { goBack, navigateToRoute, navigationRef, type RouteName, resetToRoutes, routesPart } from '@/routes';
import { store } from '@/store';
import { Navigator } from '../Navigator';
import type { Tree } from '../rootView';
import { trees } from '../trees';

// What the screens show does not matter here.
jest.mock('../routes', () => {
  // Jest lifts this factory above the imports, so it has to build all it needs inside. The names
  // come from the real routes, which keeps the mock in step with them.
  const Blank = () => null;
  const names = Object.keys(jest.requireActual('../routes').routes);
  return { routes: Object.fromEntries(names.map(name => [name, { screen: () => Blank }])) };
});
jest.mock('../RouteFrame', () => ({ RouteFrame: ({ children }: { children: unknown }) => children }));

const fromAnywhere: RouteName[] = [
  'asset',
  'asset-group',
  'asset-group-edit',
  'asset-group-create',
  'asset-groups-edit',
  'batch-uploader',
  'signin',
  'account-create',
  'pro-portal-landing',
  'save-to-cloud',
  'updates-list',
  'tasks-list',
  'tasks-list-group-by-dates',
  'service-provider',
];
const offered: [Tree, from: RouteName, to: RouteName[]][] = [
  ['tutorial', 'first-launch-tutorial', ['select-sign-in-type', 'signin']],
  ['tutorial', 'select-sign-in-type', ['signin', 'web']],
  ['first-property', 'welcome', ['welcome-zipcode', 'property-create']],
  ['first-property', 'welcome-zipcode', ['property-create']],
  ['main', 'home', fromAnywhere],
  ['main', 'tasks', fromAnywhere],
  ['main', 'account', fromAnywhere],
];

test.each(offered)('%s: every screen offered by %s opens, and Back returns from it', (tree, from, to) => {
  setLogLevel('warn');
  store.register(routesPart);
  // A function, because the current route has to be read anew after each step.
  const current = () => navigationRef.getCurrentRoute()?.name;

  render(<Navigator names={trees[tree]} />);
  // Starts each row from a history with just `from`. The loop then relies on every `goBack` to
  // restore that start for the next destination.
  act(() => resetToRoutes([from] as never));
  for (const route of to) {
    act(() => navigateToRoute(route, {} as never));
    expect(current()).toBe(route);
    act(() => goBack());
    expect(current()).toBe(from);
  }
});
