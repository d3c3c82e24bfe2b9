import { Camera } from 'expo-camera';
import { logger } from '@/lib/log';
import { logAnalyticsEvent } from './analytics';
import { requestPhotoPermission } from './photoPermission';

const log = logger('abodely-mobile.device');

/** Taking photos, and reading the photo library. */
export type PermissionKind = 'CAMERA' | 'CAMERA_ROLL';

/** Asks for a permission unless it was given before. False also when asking fails. */
export async function checkPermission(kind: PermissionKind): Promise<boolean> {
  try {
    const granted =
      kind === 'CAMERA'
        ? (await Camera.requestCameraPermissionsAsync()).granted
        : await requestPhotoPermission();
    logAnalyticsEvent('permission_check', { 'permission-type': kind, 'permission-granted': granted });
    return granted;
  } catch (error) {
    log.info('[ERROR] Camera permissions error', error);
    return false;
  }
}

/** For videos, which the app's own camera records with sound. Rejects when asking fails. */
export const requestMicrophonePermission = async () =>
  (await Camera.requestMicrophonePermissionsAsync()).granted;
/** The same question as `checkPermission`, without its event. Rejects when asking fails. */
export const requestCameraPermission = async () => (await Camera.requestCameraPermissionsAsync()).granted;
