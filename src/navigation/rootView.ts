import { isAnonymous } from '@/features/session/subs';
import { meIn } from '@/state/household';
import type { State, StorePart } from '@/store';

/**
 * A set of screens that can be open together. Which set a user sees depends on whether they are signed in,
 * have a home, or have just deleted their account.
 */
export type Tree = 'tutorial' | 'sign-in' | 'first-property' | 'main' | 'good-bye';

export interface RootView {
  /**
   * A tree of screens, the splash screen until the tree is known, or the message that an update is required.
   */
  shows: Tree | 'splash' | 'update-required';
  /** The user uses the app without an account. */
  isAnonymous: boolean;
}

declare module '@/store' {
  interface Subs {
    'root-view': () => RootView;
    /** True while the launch waits for the backend, not for the phone's storage, a fingerprint or a face. */
    'launch-awaits-backend?': () => boolean;
  }
}

/** Decides which set of screens the user sees, or whether the splash screen or a message replaces them. */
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
  // A change of `isAnonymous` closes all open screens. So `isAnonymous` may only change after a sign-in or
  // the event `account-found`, never because new data was loaded.
  return { shows: shows(), isAnonymous: isAnonymous(state) };
}

export const navigationPart = {
  subs: {
    'root-view': rootView,
    'launch-awaits-backend?': ({ session }) => !!(session.authRefreshInProgress || session.authCheckFinished),
  },
} satisfies StorePart;
