import { editionName } from '@/config';
import { addCrashBreadcrumb, captureException } from './crash';
import { getSecret, removeSecret, setSecret } from './secureStore';

const edition = editionName.toLowerCase();
export const keystoreNames = {
  refreshToken: `${edition}-refresh-token`,
  deviceUuid: `${edition}-device-uuid`,
  password: `${edition}-password`,
  /** The keystore contains "true" under this name if the user signs in with a fingerprint or face. */
  biometricEnabled: `${edition}-biometric-enabled`,
};

/** The stored secret; null if there is none, or if the device refuses to return it. */
export async function readKeystoreValue(name: string): Promise<string | null> {
  try {
    return (await getSecret(name)) ?? null;
  } catch {
    return null;
  }
}

/** Stores a secret, or deletes it if `value` is null. Never rejects: a failure goes to the crash reports. */
export async function storeToKeystore(name: string, value: string | null | undefined): Promise<void> {
  addCrashBreadcrumb({ message: 'Storing data in keystore', category: 'keystore', data: { key: name } });
  try {
    await (value == null ? removeSecret(name) : setSecret(name, value));
  } catch (error) {
    captureException(error, { extra: { type: 'keystore-error' } });
  }
}
