import { isDevBuild } from '@/config';
import { logAnalyticsEvent } from '@/device/analytics';
import { difference } from '@/lib/difference';
import { isLogLevelEnabled, logger } from '@/lib/log';
import { HIDDEN, redactEvent } from '@/lib/redact';
import type { Interceptor } from '@/store';

const log = logger('abodely-mobile.redesign.events.logging');

type Fields = Record<string, unknown>;
/**
 * The events that are reported to the analytics service, with the fields to send. The service's terms forbid
 * sending people's names, addresses and links.
 */
const trackedEvents: Partial<Record<string, (argument: Fields) => Fields>> = {
  'get-asset': ({ id }) => ({ id }),
  navigation: ({ type, payload }) => ({ type, 'route-name': (payload as Fields | undefined)?.name }),
  'select-property': ({ id, uuid }) => ({ id, uuid }),
  'show-content': ({ category, mediaType }) => ({ category, mediaType }),
};
/** Events whose arguments are not logged, because they are large and of little use. */
const elidedEvents = new Set<string>(['request-ended']);

const withoutAbsent = (fields: Fields) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined));

const trackAnalyticsInterceptor: Interceptor = {
  id: 'track-segment',
  after: ({ event }) => {
    const [id, argument] = event as readonly [string, Fields?];
    const params = trackedEvents[id]?.(argument ?? {});
    if (params) logAnalyticsEvent(id, withoutAbsent(params));
  },
};

/** Logs each event and, at log level "debug", how it changed the state. */
const debugInterceptor: Interceptor = {
  id: 'debug',
  before: ({ event }) => {
    if (isLogLevelEnabled('info'))
      log.info('[event]', elidedEvents.has(event[0]) ? [event[0], HIDDEN] : redactEvent(event));
  },
  after: ({ event, before, after }) => {
    if (!isLogLevelEnabled('debug') || elidedEvents.has(event[0])) return;
    const label = `[${event[0]}]`;
    if (before === after) return log.debug(label, 'No :db changes');
    const changed = difference(before, after);
    log.debug(label, 'only before:', changed.before);
    log.debug(label, 'only after:', changed.after);
  },
};

export const defaultInterceptors = isDevBuild
  ? [debugInterceptor, trackAnalyticsInterceptor]
  : [trackAnalyticsInterceptor];
