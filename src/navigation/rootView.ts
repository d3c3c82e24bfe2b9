import type { RouteName } from '@/routes';
import { answerIn } from '@/state/generic';
import type { State, StorePart } from '@/store';
import { firstPropertyRoutes, mainRoutes, signInRoutes, tutorialRoutes } from './trees';

export interface RootView {
  /** A tree of screens; the splash while nobody knows yet which; or nothing but the demand for an update. */
  shows: keyof typeof trees | 'splash' | 'update-required';
  /** In without an account of one's own. */
  isAnonymous: boolean;
}

export const trees = {
  tutorial: tutorialRoutes,
  'sign-in': signInRoutes,
  'first-property': firstPropertyRoutes,
  main: mainRoutes,
} satisfies Record<string, readonly RouteName[]>;

declare module '@/store' {
  interface Subs {
    'root-view': () => RootView;
  }
}

/** What the app as a whole shows. */
export function rootView(state: State): RootView {
  const { toggled, authCheckFinished } = state.session;
  const me = answerIn(state, 'initial-data')?.data?.me;
  const shows = (): RootView['shows'] => {
    if (toggled.showHardUpgradePrompt) return 'update-required';
    if (!state.store.auth?.user && authCheckFinished)
      return toggled.firstLaunchTutorialSeen ? 'sign-in' : 'tutorial';
    if (!me) return 'splash';
    return me.propertyCount === 0 ? 'first-property' : 'main';
  };
  return { shows: shows(), isAnonymous: me?.anonymous === true };
}

export const navigationPart: StorePart = { subs: { 'root-view': rootView } };
