import AsyncStorage from '@react-native-async-storage/async-storage';
import {
  httpRequest,
  RequestFailure,
  runMutationWithPartialErrors,
  runQueryWithPartialErrors,
} from '@/backend';
import { biometricPrompt } from '@/device/biometrics';
import { storeLocally } from '@/device/keyValueStore';
import { getSecret, removeSecret, setSecret } from '@/device/secureStore';
import { asId } from '@/lib/ids';
import { setLogLevel } from '@/lib/log';
import { initialState } from '@/state/initial';
import { trackSave } from '@/state/saves';
import { dispatch, dispatchSync, getState, readSub, store } from '@/store';
import { features } from '../features';

jest.mock('@/backend', () => ({
  ...jest.requireActual('@/backend'),
  httpRequest: jest.fn(),
  runQueryWithPartialErrors: jest.fn(),
  runMutationWithPartialErrors: jest.fn(),
}));

jest.mock('@/device/biometrics', () => ({ biometricPrompt: jest.fn() }));

const home = { id: 'home-id', uuid: 'home-uuid', nickname: 'Alder Lane' };
const answers: Record<string, unknown> = {
  'query/initial-data': { me: { propertyCount: 1, property: { uuid: home.uuid } } },
  'query/property-by-uuid': { me: { property: home } },
  'query/property': { property: home },
  'query/asset-groups': { property: { ...home, assetGroups: [] } },
};
const signedIn = (token: string, headers: Record<string, string> = {}) => ({
  status: 200,
  headers: new Headers(headers),
  body: JSON.stringify({
    result: {
      'auth-token': `${token}-auth`,
      'refresh-token': `${token}-refresh`,
      user: { id: 'mia', email: 'mia@example.test', 'first-name': 'Mia' },
    },
  }),
});
const request = httpRequest as jest.Mock;
const query = runQueryWithPartialErrors as jest.Mock;
/** Sets the answers to queries: the usual ones, except for those given here. A given error is thrown. */
const answerWith = (others: typeof answers) =>
  query.mockImplementation(async document => {
    const data = others[document] ?? answers[document] ?? {};
    if (data instanceof Error) throw data;
    return { data, problems: [] };
  });
const asked = () => query.mock.calls.map(([document]) => document);

beforeAll(() => {
  setLogLevel('fatal');
  for (const feature of features) store.register(feature);
});
beforeEach(async () => {
  jest.useFakeTimers();
  await AsyncStorage.clear();
  for (const name of ['refresh-token', 'biometric-enabled']) await removeSecret(`abodely-${name}`);
  request.mockReset();
  query.mockReset();
  answerWith({});
  (runMutationWithPartialErrors as jest.Mock).mockResolvedValue({ data: {}, problems: [] });
  store.options.newId = () => 'new-id';
  store.reset(initialState());
});
afterEach(async () => {
  // Ends the requests that still wait for their next attempt.
  dispatch(['apollo-empty']);
  await store.settled();
  jest.useRealTimers();
});

async function launch() {
  dispatchSync(['init']);
  await jest.advanceTimersByTimeAsync(100);
}

test('a launch restores the session with new tokens, the selected home and its groups', async () => {
  await setSecret('abodely-refresh-token', 'old');
  await AsyncStorage.setItem('email-field-value', '"mia@example.test"');
  request.mockResolvedValue(signedIn('new'));
  await launch();

  expect(JSON.parse(request.mock.calls[0][0].body)).toEqual({ 'refresh-token': 'old' });
  const { store: stored, session } = getState();
  expect(stored).toMatchObject({
    emailFieldValue: 'mia@example.test',
    selectedProperty: home,
    auth: { authToken: 'new-auth', user: { firstName: 'Mia' } },
  });
  expect(session).toMatchObject({ authCheckFinished: true, contentLoading: false });
  expect(asked()).toContain('query/asset-groups');

  expect(await getSecret('abodely-refresh-token')).toBe('new-refresh');
  const written = await AsyncStorage.multiGet(await AsyncStorage.getAllKeys());
  expect(written.find(([name]) => name === 'auth')?.[1]).toContain(':first-name "Mia"');
  expect(JSON.stringify(written)).not.toMatch(/new-auth|new-refresh/);
});

test('a sign-in continues the launch, and signing out forgets the user', async () => {
  await launch();
  expect(getState().session.authCheckFinished).toBe(true);
  expect(await getSecret('abodely-device-uuid')).toBe('new-id');

  dispatch(['signin-success', signedIn('first') as never]);
  await jest.advanceTimersByTimeAsync(100);
  expect(getState().store.selectedProperty).toEqual(home);
  expect(asked()).toEqual([...new Set(asked())]);

  dispatch(['logout']);
  await jest.advanceTimersByTimeAsync(100);
  expect(getState().store.auth).toBeNull();
  expect(getState().data.queries).toEqual({});
  expect(await getSecret('abodely-refresh-token')).toBeNull();
});

test('a save from before the sign-out does not cancel the next sign-out', async () => {
  await launch();
  const startSave = () => {
    let end = (_isSaved: boolean) => {};
    trackSave(new Promise(resolve => (end = resolve)));
    return async (isSaved: boolean) => {
      end(isSaved);
      await jest.advanceTimersByTimeAsync(0);
    };
  };
  const endFirst = startSave();
  dispatch(['sign-out']);
  await jest.advanceTimersByTimeAsync(10_000);
  dispatch(['sign-out']);
  await jest.advanceTimersByTimeAsync(100);

  await startSave()(false);
  const endLast = startSave();
  dispatch(['sign-out']);
  await jest.advanceTimersByTimeAsync(0);
  await endFirst(false);
  expect(getState().session.toggled.isSigningOut).toBe(true);
  await endLast(true);
  expect(getState().session.toggled).not.toHaveProperty('isSigningOut');
});

test('logging in to another account without signing out drops the data of the first user', async () => {
  await launch();
  dispatch(['signin-success', signedIn('first') as never]);
  await jest.advanceTimersByTimeAsync(100);
  dispatch(['set-latest-viewed-asset', 'lamp' as never]);
  dispatch(['selected-property-lost']);

  const answer = signedIn('second');
  answerWith({ 'query/initial-data': { me: { propertyCount: 0 } } });
  dispatch(['signin-success', { ...answer, body: answer.body.replace('"mia"', '"noor"') } as never]);
  await jest.advanceTimersByTimeAsync(100);
  expect(Object.keys(getState().data.queries)).toEqual(['initial-data']);
  expect(getState().store.latestViewedAssets).toBeUndefined();
  // The first user has lost a home. The second user must not see the message about it.
  expect(getState().session.modal).toBeFalsy();
});

test.each([
  ['leaves the session as it is', null, 'main'],
  ['does not open the app to a user of biometric sign-in', 's3cret', 'tutorial'],
])('a store that cannot be read %s', async (_, password, shows) => {
  await setSecret('abodely-refresh-token', 'old');
  if (password) await setSecret('abodely-password', password);
  jest.mocked(AsyncStorage.getAllKeys).mockRejectedValueOnce(new Error('disk I/O error'));
  request.mockResolvedValue(signedIn('new'));
  await launch();
  await removeSecret('abodely-password');
  expect(readSub('root-view').shows).toBe(shows);
  expect(await getSecret('abodely-refresh-token')).toBe(password ? 'old' : 'new-refresh');
});

const cabin = { id: 'cabin-id', uuid: 'cabin-uuid', nickname: 'Cabin' };

test.each([
  ["the user's stored home, which is reloaded in the background", 'mia', { ...cabin, nickname: 'Renamed' }],
  ['the default home, when another user chose the stored one', 'leo', home],
])('a launch begins with %s', async (_, chosenBy, selected) => {
  await setSecret('abodely-refresh-token', 'old');
  await storeLocally('selectedProperty', cabin);
  await storeLocally('selectedPropertyUserId', chosenBy);
  request.mockResolvedValue(signedIn('new'));
  answerWith({ 'query/property': { property: selected } });
  await launch();
  expect(getState().store).toMatchObject({ selectedProperty: selected, selectedPropertyUserId: 'mia' });
  expect(asked()).toEqual([...new Set(asked())]);
});

test('without a default home the first home of the list is selected', async () => {
  await setSecret('abodely-refresh-token', 'old');
  request.mockResolvedValue(signedIn('new'));
  answerWith({
    'query/initial-data': { me: { propertyCount: 1, property: null } },
    'query/properties': { me: { propertyRights: [{ property: home }] } },
  });
  await launch();
  expect(getState().store.selectedProperty).toEqual(home);
});

const refusal = new RequestFailure('refused', 'No.', { problems: [{ status: 403 }] });
const busy = new RequestFailure('failed', 'Busy.', { status: 500 });

test.each([
  ['the home is refused', 'query/property-by-uuid', refusal, true],
  ['its groups are refused', 'query/asset-groups', refusal, true],
  ['the home is not answered', 'query/property-by-uuid', busy, false],
  ['its groups are not answered', 'query/asset-groups', busy, false],
])('when %s the session stays, and a retry loads the home', async (_, document, failure, isToldAtOnce) => {
  await setSecret('abodely-refresh-token', 'old');
  request.mockResolvedValue(signedIn('new'));
  answerWith({ [document]: failure });
  await launch();
  expect(readSub('property-not-loaded?')).toBe(isToldAtOnce);
  expect(asked()).toContain('query/properties');
  await jest.advanceTimersByTimeAsync(45_000);
  expect(readSub('property-not-loaded?')).toBe(true);

  answerWith({});
  dispatch(['retry-property']);
  await jest.advanceTimersByTimeAsync(100);
  expect([readSub('property-not-loaded?'), readSub('shown-property')]).toEqual([false, home]);
});

test('refused initial data are requested until they arrive', async () => {
  await setSecret('abodely-refresh-token', 'old');
  request.mockResolvedValue(signedIn('new'));
  answerWith({ 'query/initial-data': refusal });
  await launch();
  await jest.advanceTimersByTimeAsync(600_000);
  answerWith({});
  await jest.advanceTimersByTimeAsync(30_000);
  expect(readSub('root-view').shows).toBe('main');
});

test('stored values of the wrong type are dropped', async () => {
  const stored = {
    latestViewedAssets: 5,
    selectedProperty: { ...cabin, tasks: 'x' },
    latestCreatedAssets: ['a'],
  };
  for (const [field, value] of Object.entries(stored)) await storeLocally(field, value);
  await launch();
  expect(getState().store).toEqual({ latestCreatedAssets: ['a'], auth: null });
});

test('a stored home that the user no longer has is replaced by another one', async () => {
  await setSecret('abodely-refresh-token', 'old');
  await storeLocally('selectedProperty', cabin);
  await storeLocally('selectedPropertyUserId', 'mia');
  request.mockResolvedValue(signedIn('new'));
  query.mockImplementation(async (document, variables) => {
    if (Object.values(variables ?? {}).some(id => id === cabin.id || id === cabin.uuid))
      throw new RequestFailure('refused', 'Gone.', { problems: [{ status: 404 }] });
    return { data: answers[document] ?? {}, problems: [] };
  });
  await launch();
  expect(getState().store).toMatchObject({ selectedProperty: home, auth: { user: { id: 'mia' } } });
  expect(getState().session.contentLoading).toBe(false);
});

test('after the selected home is deleted, the next home is selected', async () => {
  await setSecret('abodely-refresh-token', 'old');
  request.mockResolvedValue(signedIn('new'));
  answerWith({
    'query/properties': { me: { propertyRights: [{ property: home }, { property: cabin }] } },
    'query/property': { property: cabin },
  });
  await launch();
  query.mockClear();
  dispatch(['handle-delete-property', { deletedPropertyData: { id: asId(home.id) } }]);
  await jest.advanceTimersByTimeAsync(100);
  expect(getState().store.selectedProperty).toEqual(cabin);
  expect(JSON.stringify(query.mock.calls)).not.toContain(home.id);
});

/** An answer with an error status. */
const failed = (status: number, body: string) =>
  new RequestFailure('failed', 'No.', { status, answer: { status, body, headers: new Headers() } });

test.each([
  ['refused', failed(401, '{"status-code":401}'), 'old', false],
  [
    'answered by the login page of a network: the session waits',
    { ...signedIn('x'), body: '<html>' },
    'new-refresh',
    true,
  ],
  [
    'answered by a proxy without the backend: the session waits',
    failed(404, '{"message":"No route"}'),
    'new-refresh',
    true,
  ],
  ['answered without a user', { ...signedIn('x'), body: '{"status":-3}' }, 'old', false],
  [
    'not answered: the session waits for the network',
    new RequestFailure('unanswered', 'Lost.'),
    'new-refresh',
    true,
  ],
  ['answered with a 5xx status: the session waits', busy, 'new-refresh', true],
])('a token refresh that is %s', async (_, outcome, keptToken, isSignedIn) => {
  await setSecret('abodely-refresh-token', 'old');
  request.mockImplementationOnce(async () => {
    if (outcome instanceof Error) throw outcome;
    return outcome;
  });
  request.mockResolvedValue(signedIn('new'));
  await launch();
  expect(readSub('root-view').shows).toBe(isSignedIn ? 'splash' : 'sign-in');
  await jest.advanceTimersByTimeAsync(5000);
  expect(Boolean(getState().store.auth)).toBe(isSignedIn);
  expect(await getSecret('abodely-refresh-token')).toBe(keptToken);
});

test.each([
  ['passed', true, '/api/v1/auth/login', 'mia'],
  ['refused', false, undefined, undefined],
])('a biometric sign-in that is %s', async (_, success, path, user) => {
  await setSecret('abodely-refresh-token', 'old');
  await setSecret('abodely-password', 's3cret');
  await storeLocally('biometricEnabled', true);
  await storeLocally('emailFieldValue', 'mia@example.test');
  jest.mocked(biometricPrompt).mockResolvedValue({ success });
  request.mockRejectedValueOnce(new RequestFailure('unanswered', 'Lost.')).mockResolvedValue(signedIn('new'));
  await launch();
  await jest.advanceTimersByTimeAsync(3000);
  expect(request.mock.lastCall?.[0].url.replace(/^https?:\/\/[^/]+/, '')).toBe(path);
  expect(getState().store.auth?.user?.id).toBe(user);
  expect(getState().session).toMatchObject({ authCheckFinished: true, contentLoading: false });
  // The launch has copied the biometric setting from the key-value store to the keystore. If the user deletes
  // the app from an iPhone, only the keystore stays.
  expect(await getSecret('abodely-biometric-enabled')).toBe('true');
});

test("only versions for the phone's own system prompt for an update", async () => {
  await setSecret('abodely-refresh-token', 'old');
  const newer = {
    'x-abodely-min-required-client-version-android': '99',
    'x-abodely-latest-client-version-ios': '99',
  };
  request.mockResolvedValue(signedIn('new', newer));
  await launch();
  expect(getState().session.toggled).toEqual({ showUpgradePrompt: true });
});

test('data loaded in the background counts as outdated after a night', async () => {
  await launch();
  dispatchSync(['app-state-changed', 'background']);
  dispatchSync(['content-updated']);
  await jest.advanceTimersByTimeAsync(8 * 3_600_000);
  dispatchSync(['app-state-changed', 'active']);
  expect(readSub('content-outdated')).toBe(true);
});
