import { optional } from './optional';

export const TrackingTransparency = optional<typeof import('expo-tracking-transparency')>(() =>
  require('expo-tracking-transparency'),
);
