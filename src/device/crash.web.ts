/** The browser build is for development and tests: its crash reports only go to the log. */
import { logger } from '@/lib/log';
import type * as OnPhones from './crash';

const log = logger('abodely-mobile.crash');

export const captureException: typeof OnPhones.captureException = (error, context) =>
  log.error(error, ...(context ? [context] : []));

export const captureCrashMessage: typeof OnPhones.captureCrashMessage = (message, context) =>
  log.info(message, ...(context ? [context] : []));

export const setUpCrashReporting: typeof OnPhones.setUpCrashReporting = () => {};
export const setCrashUser: typeof OnPhones.setCrashUser = () => {};
export const addCrashBreadcrumb: typeof OnPhones.addCrashBreadcrumb = () => {};
/** Nothing to do: a browser shows uncaught errors itself. */
export const reportUncaughtErrors: typeof OnPhones.reportUncaughtErrors = () => {};
