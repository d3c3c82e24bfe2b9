import { optional } from './optional';

export const VisionCamera = optional<typeof import('react-native-vision-camera')>(() =>
  require('react-native-vision-camera'),
);
