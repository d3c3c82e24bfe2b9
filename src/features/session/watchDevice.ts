/** Listeners for the device, started once at launch. They change the state only through events. */

import { AppState } from 'react-native';
import { configValue } from '@/config';
import { captureCrashMessage } from '@/device/crash';
import { watchNetwork } from '@/device/network';
import { addOrientationListener, currentOrientation, lockToPortrait } from '@/device/orientation';
import { saveLostPhotoToLibrary } from '@/device/pictures';
import { clearBadge } from '@/device/pushNotifications';
import { logger } from '@/lib/log';
import { dispatch, type StorePart } from '@/store';
import { isTablet } from '@/ui/theme';
import { connectBackendToSession } from './connectBackendToSession';

const log = logger('abodely-mobile.redesign.events');

/** After this many milliseconds in the background, the app's content counts as outdated. */
const OUTDATED_AFTER = 30_000;

declare module '@/store' {
  interface Events {
    /** "active", "background" ... */
    'app-state-changed': [appState: string];
    'orientation-changed': [orientation: string | undefined];
  }
}

export const deviceEvents = {
  'app-state-changed': ({ db, now }, appState) => {
    const { session } = db;
    if (appState !== 'active') session.appInactiveStartTime = now;
    else if (session.appInactiveStartTime != null) {
      session.contentOutdated = now - session.appInactiveStartTime > OUTDATED_AFTER;
      // A load in the background does not clear this time, as its data may be old when the user returns.
      session.appInactiveStartTime = null;
    }
  },
  'orientation-changed': (_, orientation) => ({
    dispatch: ['toggle', 'isLandscapeOrientation', orientation?.includes('LANDSCAPE') ?? false],
  }),
} satisfies StorePart['events'];

async function lockOrientation() {
  if (!isTablet) lockToPortrait();
  dispatch(['orientation-changed', await currentOrientation()]);
}

function watchMemory() {
  AppState.addEventListener('memoryWarning', () => {
    log.warn('Low memory warning');
    captureCrashMessage('Low memory warning', { level: 'warning', tags: ['memory-warning'] });
  });
}

function followAppState() {
  AppState.addEventListener('change', appState => {
    dispatch(['app-state-changed', appState]);
    if (appState !== 'active') return;
    clearBadge();
    checkForLostPhoto();
    dispatch(['fetch-notifications', {}]);
  });
}

function followNetwork() {
  watchNetwork(`${configValue('api-url')}/datomic/status`, online =>
    dispatch(['assoc-in', ['session', 'online'], online]),
  );
}

function followOrientation() {
  addOrientationListener(orientation => dispatch(['orientation-changed', orientation]));
}

/**
 * While the camera is open, Android may close the app to save memory. The app then never receives the photo.
 * So this saves the photo to the gallery, at launch or when the user returns to the app.
 */
async function checkForLostPhoto() {
  if (await saveLostPhotoToLibrary())
    dispatch([
      'modal',
      'Your phone closed the app while you were taking a photo. The photo is in your gallery now.',
    ]);
}

/**
 * Call this once, at launch. Starts the listeners for the device. Also lets all requests to the backend use
 * the tokens of the signed-in user.
 */
export function watchDevice(): void {
  connectBackendToSession();
  lockOrientation();
  watchMemory();
  checkForLostPhoto();
  followAppState();
  followNetwork();
  followOrientation();
}
