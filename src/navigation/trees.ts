import type { RouteName } from '@/routes';
import type { Tree } from './rootView';
import { routes } from './routes';

/** The screens for users who are not signed in, have no home yet, or have just deleted their account. */
const withoutHome = {
  tutorial: ['first-launch-tutorial', 'select-sign-in-type', 'web', 'signin'],
  'sign-in': ['signin', 'web'],
  'first-property': ['welcome', 'welcome-zipcode', 'property-create'],
  'good-bye': ['account-delete-good-bye'],
} as const satisfies Partial<Record<Tree, readonly RouteName[]>>;

const onlyWithoutHome: readonly RouteName[] = [
  'first-launch-tutorial',
  'select-sign-in-type',
  'welcome',
  'welcome-zipcode',
  'account-delete-good-bye',
];
const withHome = (Object.keys(routes) as RouteName[]).filter(
  name => name !== 'home' && !onlyWithoutHome.includes(name),
);

/** The routes of each tree: the screens that can be open together. A tree opens with its first route. */
export const trees: Record<Tree, readonly RouteName[]> = { ...withoutHome, main: ['home', ...withHome] };

/**
 * Screens only for users without an account. With these screens, other users could create a second, empty
 * account, or sign in to another account without signing out first.
 */
const onlyAnonymous: readonly RouteName[] = ['account-create', 'signin'];

export const routesOfTree = (tree: Tree, isAnonymous: boolean): readonly RouteName[] =>
  tree === 'main' && !isAnonymous ? trees.main.filter(name => !onlyAnonymous.includes(name)) : trees[tree];
