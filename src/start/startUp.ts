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
 * Everything between loading the program and showing the root. Synchronous: whatever takes time (stores,
 * fonts, network) is reached later, by the flow that `init` starts.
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
 * The store alone, without hooks and `init`. Whoever is signed in on this browser stays out of it: there is no
 * token to send a request with, and what they have stored is neither read nor replaced by samples.
 */
export function startUpForPreviews(): void {
  store.reset(initialState());
  for (const feature of features) store.register(feature);
  store.register({ effects: { 'store-to-async-storage': () => {} } });
}
