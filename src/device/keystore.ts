import { editionName } from '@/config';
import { addCrashBreadcrumb, captureException } from './crash';
import { getSecret, removeSecret, setSecret } from './secureStore';

const edition = editionName.toLowerCase();
export const keystoreNames = {
  refreshToken: `${edition}-refresh-token`,
  deviceUuid: `${edition}-device-uuid`,
  password: `${edition}-password`,
  /** "true" or absent. */
  biometricEnabled: `${edition}-biometric-enabled`,
};

/** The stored secret; null when there is none or the device does not hand it out. */
export async function readKeystoreValue(name: string): Promise<string | null> {
  try {
    return (await getSecret(name)) ?? null;
  } catch {
    return null;
  }
}

/** Sets a secret, or removes it when there is no value. Nobody waits for it; a failure is reported. */
export async function storeToKeystore(name: string, value: string | null | undefined): Promise<void> {
  addCrashBreadcrumb({ message: 'Storing data in keystore', category: 'keystore', data: { key: name } });
  try {
    await (value == null ? removeSecret(name) : setSecret(name, value));
  } catch (error) {
    captureException(error, { extra: { type: 'keystore-error' } });
  }
}
