import { configureBackend } from '@/backend';
import { keystoreNames } from '@/device/keystore';
import { hasPendingSaves } from '@/state/saves';
import { dispatch, dispatchSync, getState } from '@/store';

/**
 * Each request is sent with the tokens of the signed-in user. If the backend renews the tokens, the new ones
 * are stored.
 */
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
    endSession: () => dispatch(['session-refused', hasPendingSaves()]),
  });
}
