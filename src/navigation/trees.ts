import type { RouteName } from '@/routes';
import type { Tree } from './rootView';
import { routes } from './routes';

/** Before somebody is signed in, and before there is a home. */
const before = {
  tutorial: ['first-launch-tutorial', 'select-sign-in-type', 'web', 'signin'],
  'sign-in': ['signin', 'web'],
  'first-property': ['welcome', 'welcome-zipcode', 'property-create'],
} as const satisfies Partial<Record<Tree, readonly RouteName[]>>;

const onlyBefore: readonly RouteName[] = [
  'first-launch-tutorial',
  'select-sign-in-type',
  'welcome',
  'welcome-zipcode',
];
const afterwards = (Object.keys(routes) as RouteName[]).filter(
  name => name !== 'home' && !onlyBefore.includes(name),
);

/** The routes of each tree; the first is its start. */
export const trees: Record<Tree, readonly RouteName[]> = { ...before, main: ['home', ...afterwards] };
