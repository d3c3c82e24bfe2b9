import { NativeModules } from 'react-native';

/** Call this only when a camera opens: the native part takes control of the phone's audio on first access. */
export const loadVolumeManager = ():
  | typeof import('react-native-volume-manager').VolumeManager
  | undefined =>
  NativeModules.VolumeManager ? require('react-native-volume-manager').VolumeManager : undefined;
