import * as LocalAuthentication from 'expo-local-authentication';

/** Asks for the finger or the face. A phone without them, and a browser, answer without success. */
export async function biometricPrompt(): Promise<{ success: boolean; error?: unknown }> {
  try {
    return await LocalAuthentication.authenticateAsync({
      promptMessage: 'Confirm',
      cancelLabel: 'Cancel',
      fallbackLabel: 'Use Passcode',
      disableDeviceFallback: true,
    });
  } catch (error) {
    return { success: false, error };
  }
}
