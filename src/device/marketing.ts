/** Marketing analytics: kept on the device and logged, never sent. */
import { randomUUID } from 'expo-crypto';
import { buildReleaseShort } from '@/config';
import { logger } from '@/lib/log';

const log = logger('abodely-mobile.segment');

type Properties = Record<string, unknown>;

/** Created anew at each launch. A sign-up sends it as the tracking id. */
export const anonymousId = randomUUID();
let userId: string | undefined;
let context: Properties = {};

/** The event `segment` calls one of these functions, as in `dispatch(['segment', 'track', 'Logged in'])`. */
export const marketingOperations = {
  setup: (user: string | null | undefined, device?: { uniqueId?: string; model?: string }) => {
    if (user) marketingOperations.identify(user, {});
    context = {
      'app-version': buildReleaseShort,
      'device-id': device?.uniqueId ?? '',
      'device-model': device?.model ?? '',
    };
  },
  identify: (user: string, traits?: Properties) => {
    if (!traits) return log.debug('Event: Identify with ', user);
    userId = user;
    log.info('Event: Identify with ', user, traits);
  },
  reset: () => {},
  /** Called at milestones, such as a sign-in. Does nothing, because the app does not record them. */
  track: (_event: string, _properties?: Properties) => {},
  screen: (name: string, properties?: Properties) =>
    log.debug('Event: Screen with ', {
      anonymousId,
      name,
      properties: { ...context, ...properties },
      userId,
    }),
  'fetch-anonymous-id': () => anonymousId,
};
