import { optional } from './optional';

export const ExtensionStorage = optional<typeof import('@bacons/apple-targets').ExtensionStorage>(
  () => require('@bacons/apple-targets').ExtensionStorage,
);
