/** Secrets: the refresh token, the password for biometric sign-in, the device id. */
import * as SecureStore from 'expo-secure-store';

const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK };

export const getSecret = (name: string): Promise<string | null> => SecureStore.getItemAsync(name, options);
export const setSecret = (name: string, value: string): Promise<void> =>
  SecureStore.setItemAsync(name, value, options);
export const removeSecret = (name: string): Promise<void> => SecureStore.deleteItemAsync(name, options);
