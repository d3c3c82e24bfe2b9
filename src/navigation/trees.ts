import type { RouteName } from '@/routes';
import { routes } from './routes';

/** What can be opened before somebody is signed in, and before there is a home; the first is the start. */
export const tutorialRoutes: readonly RouteName[] = [
  'first-launch-tutorial',
  'select-sign-in-type',
  'web',
  'signin',
];
export const signInRoutes: readonly RouteName[] = ['signin', 'web'];
export const firstPropertyRoutes: readonly RouteName[] = ['welcome', 'welcome-zipcode', 'property-create'];

const onlyBefore = new Set<RouteName>([
  'first-launch-tutorial',
  'select-sign-in-type',
  'welcome',
  'welcome-zipcode',
]);
export const mainRoutes = [
  'home',
  ...(Object.keys(routes) as RouteName[]).filter(name => name !== 'home' && !onlyBefore.has(name)),
] as const;
