import { optional } from './optional';

export const Notifications = optional<typeof import('expo-notifications')>(() =>
  require('expo-notifications'),
);
