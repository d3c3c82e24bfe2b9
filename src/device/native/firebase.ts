import { optional } from './optional';

export const Firebase = optional<typeof import('@react-native-firebase/analytics')>(() =>
  require('@react-native-firebase/analytics'),
);
