import { PermissionsAndroid, Platform } from 'react-native';

/** Android 13 split the permission to read files by kind; photos and videos are asked for together. */
export async function requestPhotoPermission(): Promise<boolean> {
  const { READ_EXTERNAL_STORAGE, READ_MEDIA_IMAGES, READ_MEDIA_VIDEO } = PermissionsAndroid.PERMISSIONS;
  const wanted =
    Number(Platform.Version) >= 33 ? [READ_MEDIA_IMAGES, READ_MEDIA_VIDEO] : [READ_EXTERNAL_STORAGE];
  const held = await Promise.all(wanted.map(permission => PermissionsAndroid.check(permission)));
  if (held.every(Boolean)) return true;
  const answers = await PermissionsAndroid.requestMultiple(wanted);
  return wanted.every(permission => answers[permission] === PermissionsAndroid.RESULTS.GRANTED);
}
