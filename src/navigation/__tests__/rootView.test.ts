/*
 * Checks which view `rootView` picks for a given state. Each row gives a situation, the expected
 * view and the parts of the state that lead to it, which the test lays over a new initial state.
 */
import { initialState } from '@/state/initial';
import type { State } from '@/store';
import { type RootView, rootView } from '../rootView';

const user = { id: 'mia', email: 'mia@example.test' };
/**
 * Builds an answer that has finished loading. `me({})` therefore means a loaded user whose
 * `propertyCount` is missing, which must lead to `main`, unlike a count of 0.
 */
const me = (fields: object) => ({ 'initial-data': { loading: false, data: { me: fields } } });

test.each<
  [string, RootView['shows'], { user?: object; session?: object; toggled?: object; queries?: object }]
>([
  ['the session is still unknown', 'splash', {}],
  ['nobody is signed in', 'tutorial', { session: { authCheckFinished: true } }],
  [
    'nobody is signed in, and the tutorial was seen',
    'sign-in',
    { session: { authCheckFinished: true }, toggled: { firstLaunchTutorialSeen: true } },
  ],
  ['the user is still being loaded', 'splash', { user, session: { authCheckFinished: true } }],
  ['a user without a home', 'first-property', { user, queries: me({ propertyCount: 0 }) }],
  ['a user with homes', 'main', { user, queries: me({ propertyCount: 2 }) }],
  ['a user with an unknown number of homes', 'main', { user, queries: me({}) }],
  [
    'a version that is no longer supported',
    'update-required',
    { user, queries: me({ propertyCount: 2 }), toggled: { showHardUpgradePrompt: true } },
  ],
])('%s: %s', (_, shows, { user, session, toggled, queries = {} }) => {
  const state = initialState() as State;
  if (user) state.store.auth = { user } as State['store']['auth'];
  // `Object.assign` ignores `undefined`, so a row can leave out the parts it doesn't need.
  Object.assign(state.session, session);
  Object.assign(state.session.toggled, toggled);
  Object.assign(state.data.queries, queries);
  expect(rootView(state).shows).toBe(shows);
});
