import type { RequestProblem } from './failure';

/** What the app sends about the user and the device. Each request reads the current values. */
export interface Credentials {
  /** Without a token no GraphQL request is sent. */
  authToken?: string | null;
  refreshToken?: string | null;
  email?: string | null;
  /** A new id for each launch. */
  sessionId?: string;
  deviceId?: string | null;
}

/** The `result` in the backend's answer to a sign-in or a token refresh. */
export interface SignInResult {
  'auth-token': string;
  'refresh-token': string;
  user: {
    id: string;
    email?: string | null;
    'first-name'?: string | null;
    'last-name'?: string | null;
    'tracking-id'?: string | null;
    anonymous?: boolean;
  };
}

/** Functions through which this module reaches the rest of the app. */
interface BackendCallbacks {
  credentials: () => Credentials;
  /** Stores new tokens. This must be synchronous: the waiting requests are sent right afterwards. */
  keepTokens: (result: SignInResult) => void;
  /** Called when the backend accepts neither the auth token nor the refresh token any more. */
  endSession: () => void;
  showError: (problem: RequestProblem) => void;
  /** Called when a mutation got no answer. The mutation may have changed data that is already loaded. */
  invalidateLoaded: () => void;
  /** Shows or hides the loading bar in the header. */
  showLoading: (isLoading: boolean) => void;
}

export const backendCallbacks: BackendCallbacks = {
  credentials: () => ({}),
  keepTokens: () => {},
  endSession: () => {},
  showError: () => {},
  invalidateLoaded: () => {},
  showLoading: () => {},
};

/** Sets some of the callbacks. Several modules call this, each once, before the first request. */
export function configureBackend(callbacks: Partial<BackendCallbacks>): void {
  Object.assign(backendCallbacks, callbacks);
}
