import type { RouteName } from '@/routes';
import type { Tree } from './rootView';
import { routes } from './routes';

/** Before somebody is signed in, before there is a home, and when all is deleted. */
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

/** The routes of each tree; the first is its start. */
export const trees: Record<Tree, readonly RouteName[]> = { ...withoutHome, main: ['home', ...withHome] };

/** For somebody who has an account, these would make a second, empty one, or sign in over the first one's data. */
const onlyAnonymous: readonly RouteName[] = ['account-create', 'signin'];

export const routesOfTree = (tree: Tree, isAnonymous: boolean): readonly RouteName[] =>
  tree === 'main' && !isAnonymous ? trees.main.filter(name => !onlyAnonymous.includes(name)) : trees[tree];
