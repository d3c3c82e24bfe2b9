import { type Permission, PermissionsAndroid, Platform } from 'react-native';

const { PERMISSIONS, RESULTS } = PermissionsAndroid;

/**
 * Android 13 split the permission to read files by kind; photos and videos are asked for together. Since
 * Android 14 the user may give access to some files only: that refuses both kinds and grants one of its own.
 */
export async function requestPhotoPermission(): Promise<boolean> {
  const version = Number(Platform.Version);
  const all =
    version >= 33
      ? [PERMISSIONS.READ_MEDIA_IMAGES, PERMISSIONS.READ_MEDIA_VIDEO]
      : [PERMISSIONS.READ_EXTERNAL_STORAGE];
  const some = version >= 34 ? [PERMISSIONS.READ_MEDIA_VISUAL_USER_SELECTED] : [];
  const isEnough = (has: (permission: Permission) => boolean) => all.every(has) || some.some(has);

  const asked = [...all, ...some];
  const held = await Promise.all(asked.map(permission => PermissionsAndroid.check(permission)));
  if (isEnough(permission => held[asked.indexOf(permission)] === true)) return true;
  const answers = await PermissionsAndroid.requestMultiple(asked);
  return isEnough(permission => answers[permission] === RESULTS.GRANTED);
}
