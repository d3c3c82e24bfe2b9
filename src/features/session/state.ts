import type { Id } from '@/lib/ids';

/** The signed-in user, from the backend's answer to the sign-in. */
export interface AuthUser {
  id: Id;
  email: string;
  firstName?: string;
  lastName?: string;
  trackingId?: string;
  /** Whether the user uses the app without an account. */
  anonymous?: boolean;
}

/**
 * The tokens are secrets, so they are never written to the key-value store. The refresh token is kept in the
 * secure store, the other token only in memory.
 */
export interface Auth {
  authToken?: string;
  refreshToken?: string;
  user?: AuthUser;
}

declare module '@/state' {
  interface SessionState {
    /** True once the launch knows whether somebody is signed in. */
    authCheckFinished?: boolean;
    /**
     * The backend has ended the last session, and the sign-in screen says so. Reset when the user signs in,
     * or leaves that screen with the Back button.
     */
    isEndedByBackend?: boolean;
    /**
     * The id of a user without an account whose session the backend has refused. The next launch may open
     * this user's home again, but a login to another account would lose the home. Reset when somebody signs in.
     */
    refusedUserId?: Id;
  }
  interface StoredState {
    /** Only `user` is written to the key-value store, not the tokens. */
    auth: Auth | null;
    emailFieldValue: string | null;
    biometricEnabled: boolean | null;
    shortAuthEnabled: boolean | null;
    appOpenedCount: number;
    firstLaunchTutorialSeen: boolean;
  }
  interface Flags {
    showHardUpgradePrompt: boolean;
    showUpgradePrompt: boolean;
    showLogoutPrompt: boolean;
    /** The user wants to sign out, and the app is still waiting for running saves. */
    isSigningOut: boolean;
    /** Saving is taking long: another tap signs out without waiting. */
    maySignOutNow: boolean;
    /** The app has asked to delete the account, but has no answer yet. The account may already be deleted. */
    isDeletionUnanswered: boolean;
  }
}
