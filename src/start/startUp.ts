import { buildLogLevel, config } from '@/config';
import { logScreenView } from '@/device/analytics';
import { captureException, reportUncaughtErrors } from '@/device/crash';
import { logger, setLogLevel } from '@/lib/log';
import { initialState } from '@/state/initial';
import { dispatchSync, store } from '@/store';
import { features, startUpHooks } from './features';
import { defaultInterceptors } from './interceptors';

const log = logger('abodely-mobile.core');

/**
 * Runs once when the program has loaded, before anything is rendered. It is synchronous: all that takes time,
 * such as reading the storage or sending requests, happens later, in the flow that `init` starts.
 */
export function startUp(): void {
  const began = Date.now();
  log.info('app startup');
  logger('abodely-mobile.config').info('config set:', config);
  setLogLevel(buildLogLevel);
  reportUncaughtErrors();

  store.options.onError = (error, [event]) => captureException(error, { extra: { event } });
  store.reset(initialState());
  store.setInterceptors(defaultInterceptors);
  for (const feature of features) store.register(feature);
  for (const hook of startUpHooks) hook();
  dispatchSync(['init']);

  log.info('app startup done (', Date.now() - began, 'ms)');
  logScreenView('App Startup');
}

/**
 * Sets up only the store, for the gallery of component previews. A user may be signed in to the app in the
 * same browser, and the gallery must not touch that user's data. So this skips the start-up hooks and `init`,
 * and stores nothing.
 */
export function startUpForPreviews(): void {
  store.reset(initialState());
  for (const feature of features) store.register(feature);
  store.register({ effects: { 'store-to-async-storage': () => {} } });
}
