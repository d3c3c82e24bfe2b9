/**
 * Stores what must survive a restart. Each field of `state.store` is one entry of the key-value
 * store. The refresh token, the device id and the password are in the secure store, and are read
 * into `state.keystore` at launch.
 */
import { keystoreNames, readKeystoreValue, storeToKeystore } from '@/device/keystore';
import { readAllStoredValues, storeLocally } from '@/device/keyValueStore';
import { logger } from '@/lib/log';
import type { StoredState } from '@/state';
import { dispatch, type StorePart } from '@/store';
import { validStoredValues } from './validStoredValues';

const log = logger('abodely-mobile.redesign.events');

declare module '@/store' {
  interface Events {
    'get-store': [];
    'get-store-success': [stored: Partial<StoredState>];
    'get-keystore-key-n': [names: readonly string[]];
    'get-keystore-success': [name: string, value: string | null];
  }
  interface Effects {
    /** Writes fields of `state.store` to the key-value store, without waiting for the result. */
    'store-to-async-storage': Partial<{ [F in keyof StoredState]: StoredState[F] | null }>;
    'read-store': true;
    /** Secrets by name; null removes the secret. */
    'store-to-keystore': Record<string, string | null>;
    'read-keystore-n': readonly string[];
  }
}

export const persistenceEvents = {
  'get-store': () => ({ 'read-store': true }),
  'get-store-success': ({ db }, stored) => {
    db.store = stored;
  },
  'get-keystore-key-n': (_, names) => ({ 'read-keystore-n': names }),
  'get-keystore-success': ({ db, newId }, name, value) => {
    db.keystore[name] = value;
    if (value || name !== keystoreNames.deviceUuid) return;
    // In a new installation the id is created now, so that even the first request contains it.
    const deviceId = newId();
    db.keystore[name] = deviceId;
    return { 'store-to-keystore': { [name]: deviceId } };
  },
} satisfies StorePart['events'];

export const persistenceEffects = {
  'store-to-async-storage': fields => {
    for (const [field, value] of Object.entries(fields)) storeLocally(field, value);
  },
  'read-store': async () => {
    try {
      dispatch(['get-store-success', validStoredValues(await readAllStoredValues())]);
    } catch (error) {
      log.info('[ERROR] Local storage error', error);
      // The key-value store cannot be read, so the launch goes on without its values. The user stays signed
      // in, as the tokens are in the secure store. `biometricEnabled` can be restored: a password is stored
      // only if the user signs in with the biometric sensor.
      const biometricEnabled = (await readKeystoreValue(keystoreNames.password)) !== null;
      dispatch(['get-store-success', { biometricEnabled }]);
    }
  },
  'store-to-keystore': secrets => {
    for (const [name, value] of Object.entries(secrets)) storeToKeystore(name, value);
  },
  'read-keystore-n': async names => {
    const values = await Promise.all(names.map(readKeystoreValue));
    // The launch goes on as soon as it sees one `get-keystore-success`, but it needs all values. So dispatch
    // these events together.
    names.forEach((name, i) => {
      dispatch(['get-keystore-success', name, values[i] ?? null]);
    });
  },
} satisfies StorePart['effects'];
