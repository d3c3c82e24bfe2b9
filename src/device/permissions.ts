import { requestCameraPermissionsAsync } from 'expo-image-picker';
import { logger } from '@/lib/log';
import { logAnalyticsEvent } from './analytics';
import { requestPhotoPermission } from './photoPermission';

const log = logger('abodely-mobile.device');

/** Taking photos with the phone's camera app, and reading the photo library. A browser asks for neither. */
export type PermissionKind = 'CAMERA' | 'CAMERA_ROLL';

/** Asks for a permission unless it was given before. False also when asking fails. */
export async function checkPermission(kind: PermissionKind): Promise<boolean> {
  try {
    const granted =
      kind === 'CAMERA' ? (await requestCameraPermissionsAsync()).granted : await requestPhotoPermission();
    logAnalyticsEvent('permission_check', { 'permission-type': kind, 'permission-granted': granted });
    return granted;
  } catch (error) {
    log.info('[ERROR] Camera permissions error', error);
    return false;
  }
}
