import { NativeModules } from 'react-native';

/** Not before a camera opens: its native part takes hold of the phone's sound as soon as it is named. */
export const loadVolumeManager = ():
  | typeof import('react-native-volume-manager').VolumeManager
  | undefined =>
  NativeModules.VolumeManager ? require('react-native-volume-manager').VolumeManager : undefined;
