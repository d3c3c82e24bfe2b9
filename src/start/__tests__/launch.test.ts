import AsyncStorage from '@react-native-async-storage/async-storage';
import { httpRequest, RequestFailure, sendMutation, sendQuery } from '@/backend';
import { biometricPrompt } from '@/device/biometrics';
import { storeLocally } from '@/device/keyValueStore';
import { getSecret, removeSecret, setSecret } from '@/device/secureStore';
import { asId } from '@/lib/ids';
import { setLogLevel } from '@/lib/log';
import { initialState } from '@/state/initial';
import { dispatch, dispatchSync, getState, store } from '@/store';
import { features } from '../features';

jest.mock('@/backend', () => ({
  ...jest.requireActual('@/backend'),
  httpRequest: jest.fn(),
  sendQuery: jest.fn(),
  sendMutation: jest.fn(),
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
const query = sendQuery as jest.Mock;
const asked = () => query.mock.calls.map(([document]) => document);

beforeAll(() => {
  setLogLevel('fatal');
  for (const feature of features) store.register(feature);
});
beforeEach(async () => {
  jest.useFakeTimers();
  await AsyncStorage.clear();
  await removeSecret('abodely-refresh-token');
  request.mockReset();
  query.mockReset().mockImplementation(async document => ({ data: answers[document] ?? {}, problems: [] }));
  (sendMutation as jest.Mock).mockResolvedValue({ data: {}, problems: [] });
  store.reset(initialState());
});
afterEach(() => jest.useRealTimers());

async function launch() {
  dispatchSync(['init']);
  await jest.advanceTimersByTimeAsync(100);
}

test('a launch finds its user again: new tokens, their home, its groups', async () => {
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

test('signed out, then signed in: the launch goes on from there, and signing out forgets the user', async () => {
  await launch();
  expect(getState().session.authCheckFinished).toBe(true);

  dispatch(['signin-success', signedIn('first') as never]);
  await jest.advanceTimersByTimeAsync(100);
  expect(getState().store.selectedProperty).toEqual(home);

  dispatch(['logout']);
  await jest.advanceTimersByTimeAsync(100);
  expect(getState().store.auth).toBeNull();
  expect(getState().data.queries).toEqual({});
  expect(await getSecret('abodely-refresh-token')).toBeNull();
});

test('a store that cannot be read leads to the sign-in', async () => {
  await setSecret('abodely-refresh-token', 'old');
  jest.mocked(AsyncStorage.getAllKeys).mockRejectedValueOnce(new Error('disk I/O error'));
  await launch();
  expect(getState().session).toMatchObject({ authCheckFinished: true, contentLoading: false });
  expect(getState().store.auth).toBeNull();
  expect(request).not.toHaveBeenCalled();
});

const cabin = { id: 'cabin-id', uuid: 'cabin-uuid', nickname: 'Cabin' };
const loads = [
  'asset-groups',
  'property-content',
  'service-providers',
  'property-asset-status-summary',
  'timeline',
];

test.each([
  ['its own stored home, without asking for it', 'mia', [], cabin],
  ['the default home, when another user chose the stored one', 'leo', ['property-by-uuid'], home],
])('a launch begins with %s', async (_, chosenBy, fetched, selected) => {
  await setSecret('abodely-refresh-token', 'old');
  await storeLocally('selectedProperty', cabin);
  await storeLocally('selectedPropertyUserId', chosenBy);
  request.mockResolvedValue(signedIn('new'));
  await launch();
  expect(getState().store).toMatchObject({ selectedProperty: selected, selectedPropertyUserId: 'mia' });
  const first = ['initial-data', ...fetched, ...loads].map(name => `query/${name}`);
  expect(asked().slice(0, first.length)).toEqual(first);
});

test('a stored home that the user lost gives way to another one', async () => {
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

test('after the selected home is deleted the next one takes its place', async () => {
  await setSecret('abodely-refresh-token', 'old');
  request.mockResolvedValue(signedIn('new'));
  const homes: typeof answers = {
    ...answers,
    'query/properties': { me: { propertyRights: [{ property: home }, { property: cabin }] } },
    'query/property': { property: cabin },
  };
  query.mockImplementation(async document => ({ data: homes[document] ?? {}, problems: [] }));
  await launch();
  query.mockClear();
  dispatch(['handle-delete-property', { deletedPropertyData: { id: asId(home.id) } }]);
  await jest.advanceTimersByTimeAsync(100);
  expect(getState().store.selectedProperty).toEqual(cabin);
  expect(JSON.stringify(query.mock.calls)).not.toContain(home.id);
});

test.each([
  ['refused', new RequestFailure('failed', 'No.', { status: 401 }), 'old', false],
  ['answered without a user', { ...signedIn('x'), body: '{"status":-3}' }, 'old', false],
  [
    'not answered: the session waits for the network',
    new RequestFailure('unanswered', 'Lost.'),
    'new-refresh',
    true,
  ],
])('a refresh that is %s', async (_, outcome, keptToken, isSignedIn) => {
  await setSecret('abodely-refresh-token', 'old');
  request.mockImplementationOnce(async () => {
    if (outcome instanceof Error) throw outcome;
    return outcome;
  });
  request.mockResolvedValue(signedIn('new'));
  await launch();
  await jest.advanceTimersByTimeAsync(5000);
  expect(Boolean(getState().store.auth)).toBe(isSignedIn);
  expect(await getSecret('abodely-refresh-token')).toBe(keptToken);
});

test.each([
  ['passed', true, '/api/v1/auth/login', 'mia'],
  ['refused', false, undefined, undefined],
])('a finger or face that is %s', async (_, success, path, user) => {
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
});

test('only the versions for the own system ask for an update', async () => {
  await setSecret('abodely-refresh-token', 'old');
  const newer = {
    'x-abodely-min-required-client-version-android': '99',
    'x-abodely-latest-client-version-ios': '99',
  };
  request.mockResolvedValue(signedIn('new', newer));
  await launch();
  expect(getState().session.toggled).toEqual({ showUpgradePrompt: true });
});
