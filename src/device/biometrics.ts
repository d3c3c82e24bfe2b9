import * as LocalAuthentication from 'expo-local-authentication';
import { Platform } from 'react-native';
import { logger } from '@/lib/log';

const log = logger('abodely-mobile.device');

/** Asks for the user's fingerprint or face. Without a sensor, as in a browser, `success` is false. */
export async function biometricPrompt(): Promise<{ success: boolean; error?: unknown }> {
  try {
    return await LocalAuthentication.authenticateAsync({
      promptMessage: 'Confirm',
      cancelLabel: 'Cancel',
      fallbackLabel: 'Use Password',
      disableDeviceFallback: true,
    });
  } catch (error) {
    return { success: false, error };
  }
}

/** What users call the phone's biometric sensor. Undefined if there is none, or if it is not set up. */
export async function biometricSensorName(): Promise<string | undefined> {
  try {
    if (!(await LocalAuthentication.isEnrolledAsync())) return undefined;
    if (Platform.OS !== 'ios') return 'Biometrics';
    const kinds = await LocalAuthentication.supportedAuthenticationTypesAsync();
    return kinds.includes(LocalAuthentication.AuthenticationType.FACIAL_RECOGNITION) ? 'Face ID' : 'Touch ID';
  } catch (error) {
    log.info('[ERROR] Asking for the biometric sensor failed', error);
    return undefined;
  }
}
