/*
 * Loads the deep-link package only with a service key; without `Branch`, `openedLinks` parses
 * links itself.
 */
import { hasServiceKey } from '@/config';
import { optional } from './optional';

export const Branch = hasServiceKey.deepLinks
  ? optional<typeof import('react-native-branch').default>(() => require('react-native-branch').default)
  : undefined;
