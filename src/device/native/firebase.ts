import { hasServiceKey } from '@/config';
import { optional } from './optional';

export const Firebase = hasServiceKey.analytics
  ? optional<typeof import('@react-native-firebase/analytics')>(() =>
      require('@react-native-firebase/analytics'),
    )
  : undefined;
