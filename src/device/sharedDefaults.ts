import { Platform } from 'react-native';
import { configValue } from '@/config';
import { ExtensionStorage } from '@/device/native/extensionStorage';

const storage =
  ExtensionStorage && Platform.OS === 'ios'
    ? new ExtensionStorage(configValue('ios-userdefaults-suitename'))
    : undefined;

/** Shares a value with the app's iOS extension; null removes the value. Does nothing on other systems. */
export function setSharedUserDefault(key: 'auth' | 'graphqlEndpoint', value: string | null): void {
  if (value === null) storage?.remove(key);
  else storage?.set(key, value);
}
