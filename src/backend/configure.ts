import type { RequestProblem } from './failure';

/** Who is signed in, as the requests tell it. Read anew for each of them. */
export interface Credentials {
  /** Without one nothing is sent. */
  authToken?: string | null;
  refreshToken?: string | null;
  email?: string | null;
  /** One for each launch. */
  sessionId?: string;
  deviceId?: string | null;
}

/** What the backend answers to a sign-in or a refresh, under `result`. */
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

/** What the requests need of the app above them. */
interface BackendCallbacks {
  credentials: () => Credentials;
  /** New tokens: must be kept at once, for the requests that waited go out right after. */
  keepTokens: (result: SignInResult) => void;
  /** The backend accepts neither the auth token nor the refresh token any more. */
  endSession: () => void;
  showError: (problem: RequestProblem) => void;
  /** A change got no answer, and may have been made all the same. */
  invalidateLoaded: () => void;
  /** The shared loading bar. */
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

/** Each part of the app sets what it knows, once, before the first request. */
export function configureBackend(callbacks: Partial<BackendCallbacks>): void {
  Object.assign(backendCallbacks, callbacks);
}
