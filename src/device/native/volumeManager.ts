import { optional } from './optional';

export const VolumeManager = optional<typeof import('react-native-volume-manager').VolumeManager>(
  () => require('react-native-volume-manager').VolumeManager,
);
