import { isDevBuild } from '@/config';
import { logAnalyticsEvent } from '@/device/analytics';
import { difference } from '@/lib/difference';
import { logger, logs } from '@/lib/log';
import { HIDDEN, redactEvent } from '@/lib/redact';
import type { Interceptor } from '@/store';

const log = logger('abodely-mobile.redesign.events.logging');

const trackedEvents = new Set<string>(['get-asset', 'navigation', 'select-property', 'show-content']);
/** Their arguments are large and tell nothing. */
const elidedEvents = new Set<string>(['request-ended']);

const trackAnalyticsInterceptor: Interceptor = {
  id: 'track-segment',
  after: ({ event }) => {
    const [id, argument] = event as readonly [string, ...unknown[]];
    if (trackedEvents.has(id)) logAnalyticsEvent(id, argument);
  },
};

/** Logs each event, and at level debug what it changed. */
const debugInterceptor: Interceptor = {
  id: 'debug',
  before: ({ event }) => {
    if (logs('info'))
      log.info('[event]', elidedEvents.has(event[0]) ? [event[0], HIDDEN] : redactEvent(event));
  },
  after: ({ event, before, after }) => {
    if (!logs('debug') || elidedEvents.has(event[0])) return;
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
