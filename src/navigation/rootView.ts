import { isAnonymous } from '@/features/session/subs';
import { meIn } from '@/state/household';
import type { State, StorePart } from '@/store';

/**
 * Screens that can be open together: what somebody may see who is not signed in, has no home yet, has one, or has
 * just deleted the account.
 */
export type Tree = 'tutorial' | 'sign-in' | 'first-property' | 'main' | 'good-bye';

export interface RootView {
  /** A tree of screens; the splash while nobody knows yet which; or nothing but the demand for an update. */
  shows: Tree | 'splash' | 'update-required';
  /** In without an account of one's own. */
  isAnonymous: boolean;
}

declare module '@/store' {
  interface Subs {
    'root-view': () => RootView;
    /** Not so while the launch reads the phone's stores, or waits for the user's finger or face. */
    'launch-awaits-backend?': () => boolean;
  }
}

/** What the app as a whole shows. */
export function rootView(state: State): RootView {
  const { toggled, authCheckFinished, isEndedByBackend, isAccountDeleted } = state.session;
  const me = meIn(state);
  const shows = (): RootView['shows'] => {
    if (toggled.showHardUpgradePrompt) return 'update-required';
    if (isAccountDeleted) return 'good-bye';
    if (!state.store.auth?.user && authCheckFinished)
      return toggled.firstLaunchTutorialSeen || isEndedByBackend ? 'sign-in' : 'tutorial';
    if (!me) return 'splash';
    return me.propertyCount === 0 ? 'first-property' : 'main';
  };
  // A sign-in or `account-found` ends it, no load: all open screens close then.
  return { shows: shows(), isAnonymous: isAnonymous(state) };
}

export const navigationPart = {
  subs: {
    'root-view': rootView,
    'launch-awaits-backend?': ({ session }) => !!(session.authRefreshInProgress || session.authCheckFinished),
  },
} satisfies StorePart;
