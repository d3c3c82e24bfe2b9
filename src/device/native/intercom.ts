import { optional } from './optional';

export const Intercom = optional<typeof import('@intercom/intercom-react-native').default>(
  () => require('@intercom/intercom-react-native').default,
);
