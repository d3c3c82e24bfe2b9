/** Crash reports. Without a key for the service, and in development, they only go to the log. */
import * as Sentry from '@sentry/react-native';
import { buildApp, buildCommit, buildRelease, buildVersion, configValue, isDevBuild } from '@/config';
import { logger } from '@/lib/log';
import { redact } from '@/lib/redact';

const log = logger('abodely-mobile.crash');

export interface CrashContext {
  extra?: Record<string, unknown>;
  level?: Sentry.SeverityLevel;
  tags?: string[];
}
interface Breadcrumb {
  message: string;
  category?: string;
  data?: Record<string, unknown>;
}

const isReporting = () => Sentry.getClient()?.getOptions().enabled === true;

export function setUpCrashReporting(): void {
  const dsn = configValue('sentry-dsn');
  Sentry.init({
    debug: isDevBuild && dsn !== null,
    dsn: dsn ?? undefined,
    release: buildRelease,
    environment: configValue('name'),
    enabled: !isDevBuild && dsn !== null,
    // Also what the service collects by itself: console lines, requests, the error's own text.
    beforeSend: redact,
    beforeBreadcrumb: redact,
  });
  Sentry.setTag('app', buildApp);
  Sentry.setTag('commit', buildCommit);
  Sentry.setTag('version', buildVersion);
}

export function setCrashUser(user: { id: string; email?: string } | null): void {
  Sentry.setUser(user);
}

/** Reports an error that was caught. Never throws, and nobody waits for it. */
export function captureException(error: unknown, context?: CrashContext): void {
  if (!isReporting()) log.error(error, ...(context ? [context] : []));
  if (context) Sentry.captureException(error, redact(context) as object);
  else Sentry.captureException(error);
}

export function captureCrashMessage(message: string, context?: CrashContext): void {
  if (!isReporting()) log.info(message, ...(context ? [context] : []));
  Sentry.captureMessage(message, redact(context) as object | undefined);
}

/** A step on the way to a possible crash, such as a request or a change of screen. */
export function addCrashBreadcrumb(breadcrumb: Breadcrumb): void {
  Sentry.addBreadcrumb(redact(breadcrumb));
}

/** Reports what nothing caught, then leaves it to the platform. Runs once, when the program loads. */
export function reportUncaughtErrors(): void {
  // React Native's; a browser has none and shows uncaught errors itself.
  const errors = (globalThis as { ErrorUtils?: typeof ErrorUtils }).ErrorUtils;
  const previous = errors?.getGlobalHandler();
  errors?.setGlobalHandler((error, isFatal) => {
    captureException(error, { extra: { fatal: isFatal } });
    previous?.(error, isFatal);
  });
}
