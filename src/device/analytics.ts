/**
 * Product analytics. Callers need not wait, and never get an error. Builds without the analytics service's
 * settings, and the browser, only write the log lines.
 */

import { Firebase } from '@/device/native/firebase';
import { writeEdn } from '@/lib/edn';
import { logger } from '@/lib/log';

const log = logger('abodely-mobile.redesign.events.analytics');

type Params = Record<string, unknown>;
type Service = NonNullable<typeof Firebase>;
type Analytics = ReturnType<Service['getAnalytics']>;

const underscored = (name: string) => name.replaceAll('-', '_');
const asText = (value: unknown) =>
  value === null || value === undefined ? '' : typeof value === 'object' ? writeEdn(value) : String(value);

/**
 * Converts the fields of an object to what the analytics service accepts: names of at most 64 characters, and
 * text values of at most 100.
 */
export function sanitizeAnalyticsParams(payload: unknown): Params {
  if (payload === null || payload === undefined) return {};
  if (typeof payload !== 'object' || Array.isArray(payload)) return { params: payload };
  return Object.fromEntries(
    Object.entries(payload).map(([key, value]) => [
      underscored(key).slice(0, 64),
      asText(value).slice(0, 100),
    ]),
  );
}

let switchedOn: Promise<void> | undefined;

/**
 * Calls the analytics service. The first call also switches the service on. Until then `firebase.json` keeps
 * it off, because it would send reports on its own, even in builds without the service's settings.
 */
async function report(call: (service: Service, analytics: Analytics) => void | Promise<void>): Promise<void> {
  if (!Firebase) return;
  const analytics = Firebase.getAnalytics();
  switchedOn ??= Firebase.setAnalyticsCollectionEnabled(analytics, true);
  await switchedOn;
  await call(Firebase, analytics);
}

async function send(name: string, params: Params, successLog: unknown[], failureLog: string): Promise<void> {
  try {
    await report((service, analytics) => service.logEvent(analytics, name, params));
    log.info(...successLog);
  } catch (error) {
    log.warn(failureLog, error);
  }
}

export function logAnalyticsEvent(id: string, payload?: unknown): void {
  const name = underscored(id);
  send(name, sanitizeAnalyticsParams(payload), ['Logged event:', name], 'Error logging event: ');
}

/** Reports a tap on a control, unless the control has no name. */
export function logClickEvent(handle: string | null | undefined): void {
  if (handle == null) return;
  const successLog = ['Logged click event for optional handle: ', handle];
  send('click_event', { handle_name: handle }, successLog, 'Error logging click event: ');
}

export function logScreenView(screen: string): void {
  const params = { screen_name: screen, screen_class: 'React Native' };
  send('screen_view', params, ['Logged screen: ', screen], 'Error logging screen: ');
}

export async function setAnalyticsUserId(id: string | number | null | undefined): Promise<void> {
  try {
    await report((service, analytics) =>
      service.setUserId(analytics, id == null ? 'no_tracking_id' : String(id)),
    );
    log.info('Did set GA4 user-id to: ', id);
  } catch (error) {
    log.warn('Error setting GA4 user id: ', error);
  }
}
