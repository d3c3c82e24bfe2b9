import { optional } from './optional';

export const NativeShare = optional<typeof import('react-native-share').default>(
  () => require('react-native-share').default,
);
