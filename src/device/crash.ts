/** Crash reports. Development builds, and builds without a key for the service, only log them. */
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
    // Also redacts what the crash service collects by itself: console lines, requests, the error's own text.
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

/** Reports an error that was caught. Never throws. */
export function captureException(error: unknown, context?: CrashContext): void {
  if (!isReporting()) log.error(error, ...(context ? [context] : []));
  if (context) Sentry.captureException(error, redact(context) as object);
  else Sentry.captureException(error);
}

export function captureCrashMessage(message: string, context?: CrashContext): void {
  if (!isReporting()) log.info(message, ...(context ? [context] : []));
  Sentry.captureMessage(message, redact(context) as object | undefined);
}

/** Records a step, such as a request or a change of screen. Later crash reports list the latest steps. */
export function addCrashBreadcrumb(breadcrumb: Breadcrumb): void {
  Sentry.addBreadcrumb(redact(breadcrumb));
}

/** Reports uncaught errors, then passes them on to the platform's own handler. Call this once, at launch. */
export function reportUncaughtErrors(): void {
  // `ErrorUtils` is a global that only React Native defines.
  const errors = (globalThis as { ErrorUtils?: typeof ErrorUtils }).ErrorUtils;
  const previous = errors?.getGlobalHandler();
  errors?.setGlobalHandler((error, isFatal) => {
    captureException(error, { extra: { fatal: isFatal } });
    previous?.(error, isFatal);
  });
}
