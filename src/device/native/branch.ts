import { optional } from './optional';

export const Branch = optional<typeof import('react-native-branch').default>(
  () => require('react-native-branch').default,
);
