import type { Id } from '@/lib/ids';

/** Who is signed in, as the backend's answer to a sign-in tells it. */
export interface AuthUser {
  id: Id;
  email: string;
  firstName?: string;
  lastName?: string;
  trackingId?: string;
  /** Signed in without an account of one's own. */
  anonymous?: boolean;
}

/** The tokens are secrets: they live here in memory and never reach the key-value store. */
export interface Auth {
  authToken?: string;
  refreshToken?: string;
  user?: AuthUser;
}

declare module '@/state' {
  interface SessionState {
    /** True once the launch knows whether somebody is signed in. */
    authCheckFinished?: boolean;
    /** The backend ended the last session. The sign-in says so, until somebody is in again. */
    isEndedByBackend?: boolean;
  }
  interface StoredState {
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
    /** The user wants to sign out, and what is being saved goes first. */
    isSigningOut: boolean;
    /** That takes long: another tap signs out without it. */
    maySignOutNow: boolean;
    /** The account's deletion went out, and nobody knows yet whether it was done. */
    isDeletionUnanswered: boolean;
  }
}
