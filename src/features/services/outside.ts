/*
 * Connects store events to crash reporting, marketing, support chat, e-mail and tracking
 * permission. The events only describe an effect, and the effects call the device functions. For
 * the first three services, a call is an operation name with its arguments, which travels
 * unchanged from the event through the effect to `run`. The tracking status comes back the other
 * way: the effect obtains it and dispatches an event that stores it in the session, where the
 * subscription reads it.
 */
import { logAnalyticsEvent, logClickEvent } from '@/device/analytics';
import {
  addCrashBreadcrumb,
  type CrashContext,
  captureCrashMessage,
  setCrashUser,
  setUpCrashReporting,
} from '@/device/crash';
import { marketingOperations } from '@/device/marketing';
import { composeEmail, type Email } from '@/device/outsideApps';
import { supportChatOperations } from '@/device/supportChat';
import { readTrackingStatus, requestTrackingPermission, type TrackingStatus } from '@/device/tracking';
import { dispatch, type StorePart } from '@/store';

/**
 * The keys are what callers write in a `sentry` event: `['sentry', 'user', ...]` ends in
 * `setCrashUser`.
 */
const crashOperations = {
  setup: setUpCrashReporting,
  breadcrumb: addCrashBreadcrumb,
  user: setCrashUser,
};

/**
 * With `never[]`, functions with any parameter types fit. `unknown[]` would refuse those that
 * expect something narrower.
 */
type Operations = Record<string, (...args: never[]) => unknown>;
/** An operation of a service with its arguments: `['display-message-composer', 'Hi']`. */
type Call<T extends Operations> = { [K in keyof T]: [operation: K, ...args: Parameters<T[K]>] }[keyof T];

declare module '@/state' {
  interface SessionState {
    /** Absent until the operating system has reported it. */
    appTrackingStatus?: TrackingStatus;
  }
}
declare module '@/store' {
  interface Events {
    /**
     * Here the tuple forms the arguments of the event, while the matching effect below takes the
     * same tuple as one value.
     */
    sentry: Call<typeof crashOperations>;
    segment: Call<typeof marketingOperations>;
    'setup-segment': [];
    intercom: Call<typeof supportChatOperations>;
    email: [Email];
    'tracking-permissions-status': [];
    /** Shows the operating system's permission dialog. */
    'request-tracking-permission': [];
    'store-app-tracking-status': [TrackingStatus];
  }
  interface Effects {
    'call-sentry': Call<typeof crashOperations>;
    'call-segment': Call<typeof marketingOperations>;
    'call-intercom': Call<typeof supportChatOperations>;
    'send-email': Email;
    'log-click-event': string;
    'log-analytics-event': [event: string, params?: Record<string, unknown>];
    'capture-crash-message': [message: string, context?: CrashContext];
    /** Reads the tracking permission, or asks the user for it first. */
    'tracking-status': 'read' | 'request';
  }
  interface Subs {
    'app-tracking-status': () => TrackingStatus | undefined;
  }
}

/**
 * Looks up the operation by name and passes on the rest: `['display-message-composer', 'Hi']`
 * calls that function with `'Hi'`. Its result is dropped, so nothing waits for it.
 */
const run = <T extends Operations>(operations: T, [operation, ...args]: Call<T>) => {
  // TypeScript can't match the arguments to a function looked up by a generic key, hence the cast.
  // `Call` has already checked them where the call was written.
  (operations[operation] as (...args: unknown[]) => unknown)(...args);
};

export const outsideEvents = {
  // The rest parameter gathers the event's arguments into the single tuple that the effect
  // expects.
  sentry: (_, ...call) => ({ 'call-sentry': call }),
  segment: (_, ...call) => ({ 'call-segment': call }),
  'setup-segment': ({ state }) => ({ 'call-segment': ['setup', state.store.auth?.user?.id] }),
  intercom: (_, ...call) => ({ 'call-intercom': call }),
  email: (_, email) => ({ 'send-email': email }),
  'tracking-permissions-status': () => ({ 'tracking-status': 'read' }),
  'request-tracking-permission': () => ({ 'tracking-status': 'request' }),
  'store-app-tracking-status': ({ db }, status) => {
    db.session.appTrackingStatus = status;
  },
} satisfies StorePart['events'];

export const outsideEffects = {
  'call-sentry': call => run(crashOperations, call),
  'call-segment': call => run(marketingOperations, call),
  'call-intercom': call => run(supportChatOperations, call),
  'send-email': composeEmail,
  'log-click-event': logClickEvent,
  'log-analytics-event': event => logAnalyticsEvent(...event),
  'capture-crash-message': message => captureCrashMessage(...message),
  'tracking-status': async how => {
    const status = await (how === 'read' ? readTrackingStatus() : requestTrackingPermission());
    // Without a status nothing is dispatched, so the value stored earlier stays.
    if (status) dispatch(['store-app-tracking-status', status]);
  },
} satisfies StorePart['effects'];

export const outsideSubs = {
  'app-tracking-status': state => state.session.appTrackingStatus,
} satisfies StorePart['subs'];
