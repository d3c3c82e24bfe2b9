import * as ScreenOrientation from 'expo-screen-orientation';
import { logger } from '@/lib/log';

const log = logger('abodely-mobile.redesign.screens.util');

const nameOf = (orientation: ScreenOrientation.Orientation) =>
  ScreenOrientation.Orientation[orientation] ?? 'UNKNOWN';

/** Such as "PORTRAIT_UP" or "LANDSCAPE_LEFT". */
export const currentOrientation = async () => nameOf(await ScreenOrientation.getOrientationAsync());

/** Calls back with each new orientation. Returns a function that unsubscribes. */
export function addOrientationListener(callback: (orientation: string) => void): () => void {
  const subscription = ScreenOrientation.addOrientationChangeListener(event =>
    callback(nameOf(event.orientationInfo.orientation)),
  );
  return () => subscription.remove();
}

/** Desktop browsers cannot lock the orientation. Such a failure is only logged. */
export async function lockToPortrait(): Promise<void> {
  try {
    await ScreenOrientation.lockAsync(ScreenOrientation.OrientationLock.PORTRAIT_UP);
    log.info('ORIENTATION_SET_TO_PORTRAIT_UP');
  } catch (error) {
    log.debug('ORIENTATION_SET_TO_PORTRAIT_UP_ERROR: ', error);
  }
}

export function unlockAllOrientations(): void {
  ScreenOrientation.unlockAsync().catch(error => log.debug('Unlocking the orientation failed', error));
}
