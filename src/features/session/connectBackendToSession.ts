import { configureBackend } from '@/backend';
import { keystoreNames } from '@/device/keystore';
import { dispatch, dispatchSync, getState } from '@/store';

/** Requests go out as the user of the state, and hand back the tokens that they had to renew. */
export function connectBackendToSession(): void {
  configureBackend({
    credentials: () => {
      const { session, store, keystore } = getState();
      return {
        authToken: store.auth?.authToken,
        refreshToken: store.auth?.refreshToken,
        email: store.auth?.user?.email,
        sessionId: session.id,
        deviceId: keystore[keystoreNames.deviceUuid],
      };
    },
    keepTokens: result => dispatchSync(['tokens-renewed', result]),
    endSession: () => dispatch(['session-refused']),
  });
}
